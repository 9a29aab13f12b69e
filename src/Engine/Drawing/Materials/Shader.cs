using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;

namespace MonsterFive.Engine;

/// <summary>
/// A shader from "Assets/Shaders/Name.frag", with "Name.vert" or else "Mesh.vert". Its uniforms are the values that materials
/// may set; the value behind "=" is the default. "#pragma optional value" names a costly part: it is compiled with
/// OPTIONAL defined, and only used where that value is not 0. "#pragma masked" says that rounded masks often cut what it draws.
/// </summary>
internal sealed partial class Shader
{
    private static readonly Dictionary<string, Shader> All = [];

    private readonly string _fragments;
    private readonly ShaderProgram?[] _programs = new ShaderProgram?[4];
    private readonly int _optionalValue;

    private Shader(string name)
    {
        Name = name;
        _fragments = Read(name + ".frag") ?? "";
        foreach (Match uniform in Uniform().Matches(_fragments))
        {
            var type = uniform.Groups["type"].Value;
            var id = uniform.Groups["name"].Value;
            var value = uniform.Groups["value"].Value;
            if (type == "sampler2D")
                Textures.Add(id);
            else
                Values.Add(new(id, type == "float" ? 1 : type[^1] - '0', ParseDefault(value)));
        }
        _optionalValue = Values.FindIndex(value => _fragments.Contains("#pragma optional " + value.Name));
        IsOftenMasked = _fragments.Contains("#pragma masked");
        SharesPages = Textures.Count == 0;
    }

    public static Shader Sprite { get; } = Get("Sprite");

    public static Shader Box { get; } = Get("Box");

    public string Name { get; }

    public List<ShaderValue> Values { get; } = [];

    public List<string> Textures { get; } = [];

    public bool HasValues => Values.Count + Textures.Count > 0;

    /// <summary>Whether its textures may lie on shared pages; not if it samples several at the same coordinates.</summary>
    public bool SharesPages { get; }

    public bool HasOptionalPart => _optionalValue >= 0;

    public bool IsOftenMasked { get; }

    public static Shader Get(string name) => All.TryGetValue(name, out var shader) ? shader : All[name] = new(name);

    public bool NeedsOptionalPart(ReadOnlySpan<Vector4> values) => HasOptionalPart && values[_optionalValue] != Vector4.Zero;

    /// <summary>One compiled variant: with or without rounded clipping and the optional part.</summary>
    public ShaderProgram GetProgram(bool isCut, bool hasOptional)
    {
        ref var program = ref _programs[(isCut ? 1 : 0) + (hasOptional ? 2 : 0)];
        if (program?.Window != GraphicsCard.Window)
        {
            var defines = (isCut ? "#define CUT\n" : "") + (hasOptional ? "#define OPTIONAL\n" : "");
            program = ShaderProgram.Compile(this, defines, Read(Name + ".vert") ?? Read("Mesh.vert") ?? "", _fragments);
        }
        return program;
    }

    /// <summary>Records all values as they are now: the renderer's, else the material's, else the default.</summary>
    public void Collect(MaterialValues? material, MaterialValues? overrides, ref Buffer<Vector4> values, ref Buffer<TexturePage?> textures)
    {
        foreach (var value in Values)
        {
            values.Add(overrides is not null && overrides.TryGet(value.Name, out Vector4 own) ? own
                : material is not null && material.TryGet(value.Name, out Vector4 common) ? common : value.Default);
        }
        foreach (var name in Textures)
        {
            var texture = overrides is not null && overrides.TryGet(name, out Texture? own) ? own : material?.GetTexture(name);
            textures.Add(texture is null or { IsDestroyed: true } ? null : TexturePages.Place(texture, mayShare: false).Page);
        }
    }

    public static string? Read(string file)
    {
        var path = Path.Combine(Files.ProgramFolder, "Assets/Shaders", file);
        return File.Exists(path) ? Include().Replace(File.ReadAllText(path), match => Read(match.Groups[1].Value) ?? "") : null;
    }

    private static Vector4 ParseDefault(string value)
    {
        var numbers = Number().Matches(value).Select(n => float.Parse(n.Value, CultureInfo.InvariantCulture)).ToArray();
        return numbers.Length switch
        {
            0 => Vector4.Zero,
            1 => new(numbers[0]),
            _ => new(numbers[0], numbers[1], numbers.ElementAtOrDefault(2), numbers.ElementAtOrDefault(3)),
        };
    }

    [GeneratedRegex(@"^#include ""([^""]+)""", RegexOptions.Multiline)]
    private static partial Regex Include();

    [GeneratedRegex(@"^uniform (?<type>float|vec[234]|sampler2D) (?<name>\w+)( = (vec\d)?(?<value>[^;]*))?;", RegexOptions.Multiline)]
    private static partial Regex Uniform();

    [GeneratedRegex(@"-?\d+(\.\d+)?")]
    private static partial Regex Number();
}
