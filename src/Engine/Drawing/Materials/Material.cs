namespace MonsterFive.Engine;

/// <summary>A shader with its values. A renderer's own <see cref="MaterialValues"/> win over them.</summary>
public sealed class Material(string shader) : MaterialValues
{
    public string Name { get; set; } = shader;

    /// <summary>Name of the shader's file in Assets/Shaders, without ending.</summary>
    public string Shader { get; } = shader;

    private Shader? _shader;

    internal Shader GetShader() => _shader ??= Engine.Shader.Get(Shader);

    public Material Clone()
    {
        var copy = new Material(Shader) { Name = Name };
        copy.CopyFrom(this);
        return copy;
    }
}
