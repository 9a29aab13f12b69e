using MonsterFive.Engine;

namespace MonsterFive.Workshop;

/// <summary>The memory and resources that a game holds. Without a window no texture is uploaded, so they are counted instead.</summary>
/// <param name="Kilobytes">Managed memory after a collection.</param>
/// <param name="Objects">Scene objects, kept and inactive ones too.</param>
/// <param name="Textures">Made by code and not destroyed.</param>
/// <param name="HeldAssets">Pictures, sounds and models that a handle keeps loaded.</param>
internal readonly record struct Footprint(long Kilobytes, int Objects, int Textures, int HeldAssets)
{
    public static Footprint operator -(Footprint left, Footprint right) =>
        new(
            left.Kilobytes - right.Kilobytes,
            left.Objects - right.Objects,
            left.Textures - right.Textures,
            left.HeldAssets - right.HeldAssets);

    public static Footprint Measure() =>
        new(GC.GetTotalMemory(forceFullCollection: true) / 1024, Scenes.CountObjects(), Texture.MadeCount, AssetSlot.HeldCount);

    public static Footprint Max(Footprint left, Footprint right) => new(
        Math.Max(left.Kilobytes, right.Kilobytes),
        Math.Max(left.Objects, right.Objects),
        Math.Max(left.Textures, right.Textures),
        Math.Max(left.HeldAssets, right.HeldAssets));

    public override string ToString() => $"{Kilobytes} KB, {Objects} scene objects, {Textures} textures, {HeldAssets} held assets";
}
