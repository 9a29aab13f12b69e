namespace MonsterFive.Engine.Tests;

public class ColorTests
{
    [Theory]
    [InlineData("#FF8000", "RGBA(1.000, 0.502, 0.000, 1.000)")]
    [InlineData("14112B66", "RGBA(0.078, 0.067, 0.169, 0.400)")]
    public void HexAndText(string hex, string text) => Assert.Equal(text, Color.Hex(hex).ToString());

    [Theory]
    [InlineData("")]
    [InlineData("#FFF")]
    [InlineData("#GG0000")]
    public void WhatIsNoColourIsRefused(string hex) => Assert.False(Color.TryParse(hex, out _));
}
