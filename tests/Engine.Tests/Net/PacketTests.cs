/*
 * Pins the byte layout of packets by comparing PacketWriter's output with hexadecimal text, then
 * reads the same bytes back with PacketReader. Both sides must agree on it, so a change to one of
 * them shows up here as a different string or a different value. Numbers of fixed size are
 * little-endian, and strings and byte arrays follow a length of two bytes.
 */
using System.Numerics;

namespace MonsterFive.Engine.Tests;

public class PacketTests
{
    /// <summary>
    /// The cases sit on both sides of each change in size. Up to 240 the byte is the number itself;
    /// F1 to F8 take one more byte, as in 240 + 256 * 7 + 255 = 2287 for F8FF; F9 adds two bytes to
    /// 2288; FA and FB precede three and four plain bytes.
    /// </summary>
    [Theory]
    [InlineData(0u, "00")]
    [InlineData(240u, "F0")]
    [InlineData(241u, "F101")]
    [InlineData(2287u, "F8FF")]
    [InlineData(2288u, "F90000")]
    [InlineData(67823u, "F9FFFF")]
    [InlineData(67824u, "FAF00801")]
    [InlineData(0xFFFFFFu, "FAFFFFFF")]
    [InlineData(0x1000000u, "FB00000001")]
    [InlineData(uint.MaxValue, "FBFFFFFFFF")]
    public void PackedNumberTakesTheFewestBytes(uint value, string bytes)
    {
        var writer = new PacketWriter();
        writer.WritePacked(value);
        Assert.Equal(bytes, Convert.ToHexString(writer.Written));
        Assert.Equal(value, new PacketReader(writer.ToArray()).ReadPackedUInt());
    }

    [Fact]
    public void WhatIsWrittenComesBack()
    {
        // The 36 bytes written below exceed this 16, so it does not limit the length.
        var writer = new PacketWriter(16);
        writer.WriteString("Zoë");
        writer.WriteString(null);
        writer.WriteBytes([1, 2]);
        writer.WriteBytes(null);
        writer.WritePacked(-1);
        writer.WriteInt(-2);
        writer.WriteVector3(new(1, 2.5f, -3));
        writer.WriteBool(true);

        Assert.Equal("04005A6FC3AB" + "0000" + "02000102" + "0000" + "FBFFFFFFFF" + "FEFFFFFF" + "0000803F00002040000040C0" + "01",
            Convert.ToHexString(writer.Written));

        var reader = new PacketReader(writer.ToArray());
        Assert.Equal("Zoë", reader.ReadString());
        // Null is written as length 0, so it comes back as empty and the difference is lost.
        Assert.Equal("", reader.ReadString());
        Assert.Equal([1, 2], reader.ReadBytes());
        Assert.Empty(reader.ReadBytes());
        Assert.Equal(-1, reader.ReadPackedInt());
        Assert.Equal(-2, reader.ReadInt());
        Assert.Equal(new Vector3(1, 2.5f, -3), reader.ReadVector3());
        Assert.True(reader.ReadBool());
        Assert.Equal(0, reader.Remaining);
    }

    [Fact]
    public void MessageCarriesTheLengthOfItsPayload()
    {
        var writer = new PacketWriter();
        var first = writer.BeginMessage(5);
        writer.WriteInt(7);
        writer.EndMessage(first);
        var second = writer.BeginMessage(702);
        writer.EndMessage(second);
        // A header is the payload's length, then the type, two bytes each. The length leaves out
        // the header itself: 4 for one int, 0 for the empty message.
        Assert.Equal("0400050007000000" + "0000BE02", Convert.ToHexString(writer.Written));
    }

    [Fact]
    public void OnlyTheByteOneIsTrue() => Assert.False(new PacketReader([2]).ReadBool());

    /// <summary>
    /// The cases lack the length altogether, promise five bytes but hold two, and break off within
    /// the length.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("05006162")]
    [InlineData("FB")]
    public void ReadingPastTheEndFails(string bytes) =>
        Assert.Throws<EndOfStreamException>(() => new PacketReader(Convert.FromHexString(bytes)).ReadString());

    [Fact]
    public void WhatIsTooLongIsNotWritten()
    {
        var writer = new PacketWriter();
        // Each 'ä' takes two bytes in UTF-8, so the text has 32768 bytes though only 16384
        // characters.
        Assert.Throws<ArgumentException>(() => writer.WriteString(new string('ä', 16384)));
        Assert.Throws<ArgumentException>(() => writer.WriteBytes(new byte[65536]));
        // A refused value leaves no length prefix behind either.
        Assert.Equal(0, writer.Length);
    }
}
