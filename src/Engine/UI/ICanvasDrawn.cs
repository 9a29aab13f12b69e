namespace MonsterFive.Engine;

/// <summary>
/// A component that is drawn with the canvas above it, in the order of its tree: every graphic, and sprites, particles and trails
/// wherever they stand below one.
/// </summary>
internal interface ICanvasDrawn
{
    /// <param name="alpha">What the faders above leave of it.</param>
    void Draw(DrawList list, float alpha);
}
