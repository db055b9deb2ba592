using System.Globalization;
using System.Numerics;
using System.Text;
using System.Text.RegularExpressions;

namespace FleetEngine;

/// <summary>
/// Parses one pass of a shader file: "#pragma" directives, properties, and code for one or both stages.
/// </summary>
internal sealed partial class ShaderPassReader(string file)
{
    private const string Order = "#pragma ";
    private const int OwnFile = 1;

    /// <summary>Source files, in the order of the file indices in <see cref="ShaderCode.LineMark"/>.</summary>
    private readonly List<string> files = [ShaderLibrary.CommonFile, file];
    private readonly StringBuilder vertex = new();
    private readonly StringBuilder fragment = new();
    private readonly List<ShaderUniform> uniforms = [];
    private RenderState state = RenderState.Opaque;
    private bool inVertex = true;
    private bool inFragment = true;
    private bool takesStateFromMaterial;
    private int line;

    public int Queue { get; private set; } = RenderQueue.Geometry;

    public void Read(string? content)
    {
        line++;
        if (content!.StartsWith(Order, StringComparison.Ordinal))
        {
            var (order, value) = content[Order.Length..].Trim().Split(' ', 2) is [var first, var second]
                ? (first, second)
                : (content[Order.Length..].Trim(), "");
            Obey(order, value);
            content = order == "include" ? null : "";
        }
        else if (UniformLine().Match(content) is { Success: true } match)
        {
            uniforms.Add(ReadUniform(match.Groups));
        }

        if (content is not null)
        {
            Append(content);
        }
    }

    public ShaderPassSource Finish() =>
        new(files, vertex.ToString(), fragment.ToString(), state, takesStateFromMaterial, uniforms);

    private void Append(string content)
    {
        vertex.Append(inVertex ? content : "").Append('\n');
        fragment.Append(inFragment ? content : "").Append('\n');
    }

    private void Obey(string order, string value)
    {
        switch (order)
        {
            case "shader" or "pass":
                break;
            case "include":
                Include(value);
                break;
            case "vertex":
                (inVertex, inFragment) = (true, false);
                break;
            case "fragment":
                (inVertex, inFragment) = (false, true);
                break;
            case "queue":
                Queue = ReadQueue(value);
                break;
            case "blend":
                var (source, target) = ReadBlend(value);
                state = state with { SourceBlend = source, TargetBlend = target };
                break;
            case "cull":
                state = state with { Cull = Enum.Parse<CullMode>(value, ignoreCase: true) };
                break;
            case "state" when value == "material":
                takesStateFromMaterial = true;
                break;
            case "depth":
                state = value switch
                {
                    "off" => state with { DepthTest = DepthTest.Off, WritesDepth = false },
                    "read" => state with { DepthTest = DepthTest.LessEqual, WritesDepth = false },
                    "write" => state with { DepthTest = DepthTest.LessEqual, WritesDepth = true },
                    _ => throw Wrong($"unknown depth mode \"{value}\""),
                };
                break;
            default:
                throw Wrong($"unknown directive \"{order}\"");
        }
    }

    /// <summary>Inserts the lines of another file, with line directives for error messages.</summary>
    private void Include(string name)
    {
        if (!ShaderLibrary.Includes.TryGetValue(name, out var text))
        {
            throw Wrong($"include file \"{name}\" not found");
        }

        files.Add(name);
        var place = line;
        Append(ShaderCode.LineMark(files.Count - 1, 1));
        foreach (var content in text.Split('\n'))
        {
            Read(content);
        }

        line = place;
        Append(ShaderCode.LineMark(OwnFile, line + 1));
    }

    private int ReadQueue(string value) => value switch
    {
        "background" => RenderQueue.Background,
        "geometry" => RenderQueue.Geometry,
        "transparent" => RenderQueue.Transparent,
        "overlay" => RenderQueue.Overlay,
        _ => int.TryParse(value, out var number) ? number : throw Wrong($"unknown render queue \"{value}\""),
    };

    private (BlendFactor Source, BlendFactor Target) ReadBlend(string value) => value switch
    {
        "off" => (BlendFactor.One, BlendFactor.Zero),
        "alpha" => (BlendFactor.SourceAlpha, BlendFactor.OneMinusSourceAlpha),
        "premultiplied" => (BlendFactor.One, BlendFactor.OneMinusSourceAlpha),
        "add" => (BlendFactor.SourceAlpha, BlendFactor.One),
        "screen" => (BlendFactor.OneMinusTargetColor, BlendFactor.One),
        "multiply" => (BlendFactor.TargetColor, BlendFactor.Zero),
        _ => throw Wrong($"unknown blend mode \"{value}\""),
    };

    private ShaderUniform ReadUniform(GroupCollection parts)
    {
        var kind = parts["type"].Value switch
        {
            "float" => UniformKind.Float,
            "int" => UniformKind.Int,
            "vec2" => UniformKind.Vector2,
            "vec3" => UniformKind.Vector3,
            "vec4" => UniformKind.Vector4,
            "sampler2D" => UniformKind.Texture,
            var other => throw Wrong($"unsupported property type {other}"),
        };
        var texture = parts["texture"] is { Success: true, Value: var hint } ? hint : null;
        return new ShaderUniform(parts["name"].Value, kind, ReadNumbers(parts["value"].Value), texture);
    }

    /// <summary>Parses "0.5", "vec3(1)" or "vec4(1, 0.5, 0, 1)". A single number is used for all components.</summary>
    private static Vector4 ReadNumbers(string expression)
    {
        var numbers = Number().Matches(expression)
            .Select(static match => float.Parse(match.Value, CultureInfo.InvariantCulture)).ToArray();
        return numbers.Length switch
        {
            0 => default,
            1 => new Vector4(numbers[0]),
            _ => new Vector4(numbers[0], numbers[1], numbers.ElementAtOrDefault(2), numbers.ElementAtOrDefault(3)),
        };
    }

    private ShaderException Wrong(string what) => new($"{file}({line}): {what}.");

    [GeneratedRegex(@"^\s*uniform\s+(?<type>\w+)\s+(?<name>\w+)\s*(=\s*(?<value>[^;]+))?;\s*(//\s*(?<texture>\w+))?")]
    private static partial Regex UniformLine();

    [GeneratedRegex(@"(?<![\w.])-?\d*\.?\d+")]
    private static partial Regex Number();
}
