/*
 * Keeps numbers and textures by name in two separate tables, with each number widened to a Vector4
 * whatever its length in the shader. Shader.Collect asks a renderer's values first and the
 * material's next, so whether a name is present matters as much as what it holds.
 */
using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>Values and textures that a shader reads, by name.</summary>
public class MaterialValues
{
    private readonly Dictionary<string, Vector4> _values = [];
    private readonly Dictionary<string, Texture?> _textures = [];

    public bool Has(string name) => _values.ContainsKey(name) || _textures.ContainsKey(name);

    public float GetFloat(string name) => GetVector(name).X;

    /// <summary>
    /// A name that was not set gives zero, not the shader's default; TryGet tells the two apart.
    /// </summary>
    public Vector4 GetVector(string name) => _values.GetValueOrDefault(name);

    public Color GetColor(string name)
    {
        var value = GetVector(name);
        return new(value.X, value.Y, value.Z, value.W);
    }

    public Texture? GetTexture(string name) => _textures.GetValueOrDefault(name);

    public bool TryGet(string name, out Vector4 value) => _values.TryGetValue(name, out value);

    /// <summary>
    /// True also for a name set to null: as a renderer's own value, such an entry hides the
    /// material's texture, and Shader.Collect records none.
    /// </summary>
    public bool TryGet(string name, out Texture? texture) => _textures.TryGetValue(name, out texture);

    public void Set(string name, float value) => _values[name] = new(value, 0, 0, 0);

    public void Set(string name, Vector4 value) => _values[name] = value;

    public void Set(string name, Color color) => _values[name] = color;

    public void Set(string name, Texture? texture) => _textures[name] = texture;

    public void Remove(string name)
    {
        _values.Remove(name);
        _textures.Remove(name);
    }

    /// <summary>Copies all values of another one, and keeps the rest.</summary>
    public void CopyFrom(MaterialValues other)
    {
        foreach (var (name, value) in other._values)
            _values[name] = value;
        foreach (var (name, texture) in other._textures)
            _textures[name] = texture;
    }
}
