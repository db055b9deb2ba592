/*
 * Turns the text of one shader pass into vertex code, fragment code, render state and a list of
 * properties. The caller feeds lines in file order to ReadLine, then takes the results from
 * CreateSource and Queue. Directives go to ApplyDirective, which changes fields that affect the
 * lines after them; uniform declarations are recorded but also stay in the code. An include sends
 * the lines of the other file through the same ReadLine. Unknown directives end in a
 * ShaderException with file and line number.
 */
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
    /// <summary>
    /// Position of the shader's own file in the files list, after the common file at 0. Both must
    /// change together.
    /// </summary>
    private const int ShaderFileIndex = 1;

    /// <summary>Source files, in the order of the file indices in <see cref="ShaderCode.LineDirective"/>.</summary>
    private readonly List<string> files = [ShaderLibrary.CommonFile, file];
    private readonly StringBuilder vertexCode = new();
    private readonly StringBuilder fragmentCode = new();
    private readonly List<ShaderUniform> uniforms = [];
    private RenderState state = RenderState.Opaque;
    /// <summary>
    /// Both flags start as true, so code before the first "vertex" or "fragment" directive goes to
    /// both stages. After such a directive, only one is set.
    /// </summary>
    private bool isInVertexStage = true;
    private bool isInFragmentStage = true;
    private bool takesStateFromMaterial;
    private int lineNumber;

    public int Queue { get; private set; } = RenderQueue.Geometry;

    public void ReadLine(string? lineText)
    {
        lineNumber++;
        if (lineText!.StartsWith(Order, StringComparison.Ordinal))
        {
            var (directive, argument) = lineText[Order.Length..].Trim().Split(' ', 2) is [var first, var second]
                ? (first, second)
                : (lineText[Order.Length..].Trim(), "");
            ApplyDirective(directive, argument);
            // A directive leaves an empty line so that later lines keep their numbers. An include
            // leaves nothing, because InsertInclude has already appended its text and a line
            // directive.
            lineText = directive == "include" ? null : "";
        }
        else if (UniformLineRegex().Match(lineText) is { Success: true } match)
        {
            uniforms.Add(ReadUniform(match.Groups));
        }

        if (lineText is not null)
        {
            AppendLine(lineText);
        }
    }

    public ShaderPassSource CreateSource() =>
        new(files, vertexCode.ToString(), fragmentCode.ToString(), state, takesStateFromMaterial, uniforms);

    private void AppendLine(string lineText)
    {
        vertexCode.Append(isInVertexStage ? lineText : "").Append('\n');
        fragmentCode.Append(isInFragmentStage ? lineText : "").Append('\n');
    }

    private void ApplyDirective(string directive, string argument)
    {
        switch (directive)
        {
            case "shader" or "pass":
                break;
            case "include":
                InsertInclude(argument);
                break;
            case "vertex":
                (isInVertexStage, isInFragmentStage) = (true, false);
                break;
            case "fragment":
                (isInVertexStage, isInFragmentStage) = (false, true);
                break;
            case "queue":
                Queue = ReadQueue(argument);
                break;
            case "blend":
                var (source, target) = ReadBlend(argument);
                state = state with { SourceBlend = source, TargetBlend = target };
                break;
            case "cull":
                state = state with { Cull = Enum.Parse<CullMode>(argument, ignoreCase: true) };
                break;
            case "state" when argument == "material":
                // ShaderPass then reads the state from the material and ignores the blend, cull
                // and depth directives of this pass.
                takesStateFromMaterial = true;
                break;
            case "depth":
                state = argument switch
                {
                    "off" => state with { DepthTest = DepthTest.Off, WritesDepth = false },
                    "read" => state with { DepthTest = DepthTest.LessEqual, WritesDepth = false },
                    "write" => state with { DepthTest = DepthTest.LessEqual, WritesDepth = true },
                    _ => throw CreateError($"unknown depth mode \"{argument}\""),
                };
                break;
            default:
                throw CreateError($"unknown directive \"{directive}\"");
        }
    }

    /// <summary>Inserts the lines of another file, with line directives for error messages.</summary>
    private void InsertInclude(string name)
    {
        if (!ShaderLibrary.Includes.TryGetValue(name, out var text))
        {
            throw CreateError($"include file \"{name}\" not found");
        }

        // The first include gets index 2, after the common file and the shader.
        files.Add(name);
        var includeLine = lineNumber;
        AppendLine(ShaderCode.LineDirective(files.Count - 1, 1));
        // Included lines can contain directives and uniforms too. A stage directive among them
        // stays in effect after the include.
        foreach (var lineText in text.Split('\n'))
        {
            ReadLine(lineText);
        }

        lineNumber = includeLine;
        AppendLine(ShaderCode.LineDirective(ShaderFileIndex, lineNumber + 1));
    }

    private int ReadQueue(string value) => value switch
    {
        "background" => RenderQueue.Background,
        "geometry" => RenderQueue.Geometry,
        "transparent" => RenderQueue.Transparent,
        "overlay" => RenderQueue.Overlay,
        _ => int.TryParse(value, out var number) ? number : throw CreateError($"unknown render queue \"{value}\""),
    };

    private (BlendFactor Source, BlendFactor Target) ReadBlend(string value) => value switch
    {
        "off" => (BlendFactor.One, BlendFactor.Zero),
        "alpha" => (BlendFactor.SourceAlpha, BlendFactor.OneMinusSourceAlpha),
        "premultiplied" => (BlendFactor.One, BlendFactor.OneMinusSourceAlpha),
        "add" => (BlendFactor.SourceAlpha, BlendFactor.One),
        "screen" => (BlendFactor.OneMinusTargetColor, BlendFactor.One),
        "multiply" => (BlendFactor.TargetColor, BlendFactor.Zero),
        _ => throw CreateError($"unknown blend mode \"{value}\""),
    };

    private ShaderUniform ReadUniform(GroupCollection groups)
    {
        var kind = groups["type"].Value switch
        {
            "float" => UniformKind.Float,
            "int" => UniformKind.Int,
            "vec2" => UniformKind.Vector2,
            "vec3" => UniformKind.Vector3,
            "vec4" => UniformKind.Vector4,
            "sampler2D" => UniformKind.Texture,
            var other => throw CreateError($"unsupported property type {other}"),
        };
        // The texture name is the first word of a comment after the semicolon: "uniform sampler2D
        // _MainTex; // white" gives "white". Null without such a comment.
        var texture = groups["texture"] is { Success: true, Value: var textureName } ? textureName : null;
        return new ShaderUniform(groups["name"].Value, kind, ReadNumbers(groups["value"].Value), texture);
    }

    /// <summary>Parses "0.5", "vec3(1)" or "vec4(1, 0.5, 0, 1)". A single number is used for all components.</summary>
    private static Vector4 ReadNumbers(string expression)
    {
        // The invariant culture keeps "0.5" readable on systems with a decimal comma.
        var numbers = NumberRegex().Matches(expression)
            .Select(static match => float.Parse(match.Value, CultureInfo.InvariantCulture)).ToArray();
        // No default value gives zeros, and "vec2(1, 2)" gives (1, 2, 0, 0).
        return numbers.Length switch
        {
            0 => default,
            1 => new Vector4(numbers[0]),
            _ => new Vector4(numbers[0], numbers[1], numbers.ElementAtOrDefault(2), numbers.ElementAtOrDefault(3)),
        };
    }

    private ShaderException CreateError(string message) => new($"{file}({lineNumber}): {message}.");

    /// <summary>
    /// Matches only from the start of a line, so declarations that are commented out are skipped.
    /// Arrays and declarations with a precision qualifier don't match either: they stay in the code
    /// but don't become properties.
    /// </summary>
    [GeneratedRegex(@"^\s*uniform\s+(?<type>\w+)\s+(?<name>\w+)\s*(=\s*(?<value>[^;]+))?;\s*(//\s*(?<texture>\w+))?")]
    private static partial Regex UniformLineRegex();

    /// <summary>
    /// The lookbehind skips digits that belong to a name, so "vec3(1)" yields 1 and not 3.
    /// </summary>
    [GeneratedRegex(@"(?<![\w.])-?\d*\.?\d+")]
    private static partial Regex NumberRegex();
}
