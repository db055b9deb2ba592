using System.Text;
using System.Text.RegularExpressions;
using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Runs every Lua script as the game does, and reports undefined names. In Lua they are nil and would only fail when a
/// player gets there.
/// </summary>
internal sealed partial class ScriptWords(string assetFolder, IAssetFiles files, UnitResult result)
{
    private const string Folder = "Assets/Res/Lua/";

    /// <summary>
    /// Names that are always defined: Lua's keywords, a member that all widgets have, and one that the client passes as a
    /// string.
    /// </summary>
    private static readonly string[] always = (
        "and break do else elseif end false for function goto if in local nil not or repeat return self then true until "
        + "while rectTransform m_dir").Split(' ');

    private readonly HashSet<string> globals = [.. always];
    private readonly HashSet<string> members = [.. always];

    /// <param name="widgets">Names of the widgets in all templates.</param>
    public void Check(IEnumerable<string> widgets)
    {
        if (!files.Contains(LuaManager.PathOf("Main")) || !RunAll())
        {
            return;
        }

        members.UnionWith(widgets);
        members.UnionWith(
            from program in new[] { typeof(SceneObject).Assembly, typeof(LuaManager).Assembly }
            from type in program.GetExportedTypes()
            from member in type.GetMembers()
            select member.Name.Replace("add_", "Add").Replace("remove_", "Remove"));
        var scripts = FindAll().ToDictionary(static path => path, path => Silent().Replace(
            Encoding.UTF8.GetString(files.Read(path)!),
            static match => new string('\n', match.Value.Count(static each => each == '\n')) + "0"));
        members.UnionWith(scripts.Values.SelectMany(static text => Find(Given(), text)));
        foreach (var (path, text) in scripts)
        {
            var own = Find(Local(), text).Concat(Find(Parameter(), text)).Concat(globals).ToHashSet();
            foreach (var (i, line) in text.Split('\n').Index())
            {
                foreach (var word in Find(Member(), line).Where(word => !members.Contains(word))
                    .Concat(Find(Variable(), line).Where(word => !own.Contains(word))).Distinct())
                {
                    Complain(path, i + 1, $"undefined name '{word}'");
                }
            }
        }
    }

    private IEnumerable<string> FindAll() =>
        files.Paths.Where(static path => path.StartsWith(Folder)).Order(StringComparer.Ordinal);

    /// <summary>
    /// Runs all scripts and collects the globals and table members that they define. Returns false if a script fails.
    /// </summary>
    private bool RunAll()
    {
        using var machine = new ScriptMachine
        {
            Read = module => files.Read(LuaManager.PathOf(module)) is { } text
                ? (text, $"{module}.lua") : (null, "file not found"),
            OnPrint = word => (word[0] == '.' ? members : globals).Add(word.TrimStart('.')),
        };
        machine.AddModule("rapidjson", nameof(RapidJson));
        machine.AddModule("pb", nameof(ProtoBuffers));
        var isSound = true;
        foreach (var module in FindAll().Select(static path => path[Folder.Length..^".lua.txt".Length]).Prepend("Main"))
        {
            try
            {
                machine.Run(Encoding.UTF8.GetBytes($"require '{module}'"), "=check");
            }
            catch (ScriptException error)
            {
                isSound = false;
                var place = Place().Match(error.Message);
                Complain(
                    LuaManager.PathOf(place.Success ? place.Groups["module"].Value : module),
                    place.Success ? int.Parse(place.Groups["line"].Value) : 1, error.Message[place.Length..]);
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
        return isSound;
    }

    private void Complain(string path, int line, string problem) =>
        result.Report(new Mistake(Path.Combine(assetFolder, path), line, problem));

    private static IEnumerable<string> Find(Regex pattern, string text) =>
        pattern.Matches(text).SelectMany(static match => match.Groups["name"].Captures).Select(static each => each.Value);

    [GeneratedRegex(@"^(?<module>[\w/]+)\.lua:(?<line>\d+): ")]
    private static partial Regex Place();

    /// <summary>Matches comments and strings.</summary>
    [GeneratedRegex("""--\[\[[\s\S]*?\]\]|--.*|"(?:\\.|[^"\\])*"|'(?:\\.|[^'\\])*'|\[\[[\s\S]*?\]\]""")]
    private static partial Regex Silent();

    /// <summary>Matches the names in "local a, b", "local function a" and "for a, b in".</summary>
    [GeneratedRegex(@"\b(?:local function|local|for)\s+(?:(?<name>\w+)(?:\s*,\s*)?)+")]
    private static partial Regex Local();

    [GeneratedRegex(@"\bfunction\b[^(]*\((?:(?<name>\w+)(?:\s*,\s*)?)+")]
    private static partial Regex Parameter();

    /// <summary>
    /// Matches names that are assigned: "a.b, a.c =", table keys, "function a:b". Ignores capitalised names after a dot,
    /// which belong to C# classes.
    /// </summary>
    [GeneratedRegex(
        @"(?:(?<![\w.])|\.(?=[a-z_]))(?<name>[A-Za-z_]\w*)(?=\s*(?:,[\w\s.,]*)?=[^=])"
        + @"|\bfunction\s+\w+[.:](?<name>\w+)")]
    private static partial Regex Given();

    [GeneratedRegex(@"(?<!\.)[.:]\s*(?<name>[A-Za-z_]\w*)")]
    private static partial Regex Member();

    /// <summary>Matches variables that are read. Skips table keys, which look like assignments.</summary>
    [GeneratedRegex(@"(?<![\w.:]|[.:]\s)(?<name>[A-Za-z_]\w*)\b(?!\s*=[^=])|\.\.\s*(?<name>[A-Za-z_]\w*)")]
    private static partial Regex Variable();
}
