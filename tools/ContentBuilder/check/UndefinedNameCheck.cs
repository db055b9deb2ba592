using System.Text;
using System.Text.RegularExpressions;
using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Runs every Lua script as the game does, and reports undefined names. In Lua they are nil and would only fail when a
/// player gets there.
/// </summary>
internal sealed partial class UndefinedNameCheck(string assetFolder, IAssetFiles files, BuildUnitResult result)
{
    private const string Folder = "Assets/Res/Lua/";

    /// <summary>
    /// Names that are always defined: Lua's keywords, a member that all widgets have, and one that the client passes as a
    /// string.
    /// </summary>
    private static readonly string[] predefined = (
        "and break do else elseif end false for function goto if in local nil not or repeat return self then true until "
        + "while rectTransform m_dir").Split(' ');

    private readonly HashSet<string> globalNames = [.. predefined];
    private readonly HashSet<string> memberNames = [.. predefined];

    /// <param name="widgets">Names of the widgets in all templates.</param>
    public void Check(IEnumerable<string> widgets)
    {
        if (!files.Contains(LuaManager.GetModulePath("Main")) || !RunAllScripts())
        {
            return;
        }

        memberNames.UnionWith(widgets);
        memberNames.UnionWith(
            from assembly in new[] { typeof(SceneObject).Assembly, typeof(LuaManager).Assembly }
            from type in assembly.GetExportedTypes()
            from member in type.GetMembers()
            select member.Name.Replace("add_", "Add").Replace("remove_", "Remove"));
        var scripts = FindScripts().ToDictionary(static path => path, path => CommentOrStringRegex().Replace(
            Encoding.UTF8.GetString(files.Read(path)!),
            static match => new string('\n', match.Value.Count(static character => character == '\n')) + "0"));
        memberNames.UnionWith(scripts.Values.SelectMany(static text => FindNames(AssignedNameRegex(), text)));
        foreach (var (path, text) in scripts)
        {
            var definedNames =
                FindNames(LocalRegex(), text).Concat(FindNames(ParameterRegex(), text)).Concat(globalNames).ToHashSet();
            foreach (var (i, line) in text.Split('\n').Index())
            {
                foreach (var name in FindNames(MemberRegex(), line).Where(name => !memberNames.Contains(name))
                    .Concat(FindNames(VariableRegex(), line).Where(name => !definedNames.Contains(name))).Distinct())
                {
                    ReportError(path, i + 1, $"undefined name '{name}'");
                }
            }
        }
    }

    private IEnumerable<string> FindScripts() =>
        files.Paths.Where(static path => path.StartsWith(Folder)).Order(StringComparer.Ordinal);

    /// <summary>
    /// Runs all scripts and collects the globals and table members that they define. Returns false if a script fails.
    /// </summary>
    private bool RunAllScripts()
    {
        using var machine = new ScriptMachine
        {
            Read = module => files.Read(LuaManager.GetModulePath(module)) is { } text
                ? (text, $"{module}.lua") : (null, "file not found"),
            OnPrint = name => (name[0] == '.' ? memberNames : globalNames).Add(name.TrimStart('.')),
        };
        machine.AddModule("rapidjson", nameof(RapidJson));
        machine.AddModule("pb", nameof(ProtoBuffers));
        var isValid = true;
        foreach (var module in FindScripts().Select(static path => path[Folder.Length..^".lua.txt".Length]).Prepend("Main"))
        {
            try
            {
                machine.Run(Encoding.UTF8.GetBytes($"require '{module}'"), "=check");
            }
            catch (ScriptException error)
            {
                isValid = false;
                var location = PositionRegex().Match(error.Message);
                ReportError(
                    LuaManager.GetModulePath(location.Success ? location.Groups["module"].Value : module),
                    location.Success ? int.Parse(location.Groups["line"].Value) : 1, error.Message[location.Length..]);
            }
        }

        machine.Run("""
            for _, known in pairs { _G, package.loaded } do
              for name, value in pairs(known) do
                print(name)
                for member in next, type(value) == "table" and value or {} do print("." .. tostring(member)) end
              end
            end
            """u8, "=check");
        return isValid;
    }

    private void ReportError(string path, int line, string problem) =>
        result.Report(new BuildError(Path.Combine(assetFolder, path), line, problem));

    private static IEnumerable<string> FindNames(Regex pattern, string text) =>
        pattern.Matches(text).SelectMany(static match => match.Groups["name"].Captures).Select(static capture => capture.Value);

    [GeneratedRegex(@"^(?<module>[\w/]+)\.lua:(?<line>\d+): ")]
    private static partial Regex PositionRegex();

    /// <summary>Matches comments and strings.</summary>
    [GeneratedRegex("""--\[\[[\s\S]*?\]\]|--.*|"(?:\\.|[^"\\])*"|'(?:\\.|[^'\\])*'|\[\[[\s\S]*?\]\]""")]
    private static partial Regex CommentOrStringRegex();

    /// <summary>Matches the names in "local a, b", "local function a" and "for a, b in".</summary>
    [GeneratedRegex(@"\b(?:local function|local|for)\s+(?:(?<name>\w+)(?:\s*,\s*)?)+")]
    private static partial Regex LocalRegex();

    [GeneratedRegex(@"\bfunction\b[^(]*\((?:(?<name>\w+)(?:\s*,\s*)?)+")]
    private static partial Regex ParameterRegex();

    /// <summary>
    /// Matches names that are assigned: "a.b, a.c =", table keys, "function a:b". Ignores capitalised names after a dot,
    /// which belong to C# classes.
    /// </summary>
    [GeneratedRegex(
        @"(?:(?<![\w.])|\.(?=[a-z_]))(?<name>[A-Za-z_]\w*)(?=\s*(?:,[\w\s.,]*)?=[^=])"
        + @"|\bfunction\s+\w+[.:](?<name>\w+)")]
    private static partial Regex AssignedNameRegex();

    [GeneratedRegex(@"(?<!\.)[.:]\s*(?<name>[A-Za-z_]\w*)")]
    private static partial Regex MemberRegex();

    /// <summary>Matches variables that are read. Skips table keys, which look like assignments.</summary>
    [GeneratedRegex(@"(?<![\w.:]|[.:]\s)(?<name>[A-Za-z_]\w*)\b(?!\s*=[^=])|\.\.\s*(?<name>[A-Za-z_]\w*)")]
    private static partial Regex VariableRegex();
}
