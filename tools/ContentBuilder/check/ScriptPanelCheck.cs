/*
 * Reads the Lua list of panels and the UIManage table, then follows each list entry to its script,
 * its table row and its template, and reports what is missing as build errors with file and line.
 * Check drives the run: it resolves an entry's id, hands the entry to CheckPanel, which passes on
 * to CheckWidgets only when script and template exist, and collects the listed names.
 * ReportUnlistedPanels needs that complete set, so it runs last and searches the module scripts
 * for panels outside it.
 */
using System.Text;
using System.Text.RegularExpressions;
using FleetEngine;
using Orv;
using Orv.Config;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Compares the panels that Lua scripts draw with their rows in the table UIManage and with their templates. A missing
/// element is nil in Lua and would only fail when a player opens the panel.
/// </summary>
internal sealed partial class ScriptPanelCheck(string assetFolder, AssetStore assets, BuildUnitResult result)
{
    private const string List = "Assets/Res/Lua/Core/Panels.lua.txt";
    private const string ModuleFolder = "Assets/Res/Lua/Module/";

    public void Check()
    {
        var panels = (IConfigTable)new UIManageCategory();
        // Without the list or the table there is nothing to compare, so the check ends with no
        // error, and the search for unlisted panels is skipped too.
        if (Read(List) is not { } listLines
            || assets.Files.Read(ConfigPath.GetFilePath(nameof(UIManageCategory))) is not { } tableBytes)
        {
            return;
        }

        panels.ReadFrom(tableBytes);
        // Maps names to ids, so "Mail = 301" gives Mail the value 301. ToDictionary throws if a
        // name is matched twice.
        var scriptIds = ScriptPanelIdRegex().Matches(string.Concat(listLines)).ToDictionary(
            static match => match.Groups["name"].Value, static match => int.Parse(match.Groups["id"].Value));
        var listedNames = new HashSet<string>();
        for (var i = 0; i < listLines.Length; i++)
        {
            if (EntryRegex().Match(listLines[i]) is { Success: true } entry)
            {
                var name = entry.Groups["name"].Value;
                listedNames.Add(name);
                // A PanelIdEnum key takes its number from the client's enum, a Panels key from the
                // ids declared in the list itself. A name unknown to either becomes 0.
                var id = entry.Groups["client"].Success
                    ? Enum.TryParse<PanelIdEnum>(name, out var panelId) ? (int)panelId : 0
                    : scriptIds.GetValueOrDefault(name);
                CheckPanel(
                    name, panels.Rows.OfType<UIManage>().FirstOrDefault(row => row.panelId == id),
                    entry.Groups["file"].Value, i + 1);
            }
        }

        ReportUnlistedPanels(listedNames);
    }

    /// <summary>Reports panels that scripts create, but that nobody can open, because the list doesn't name their file.</summary>
    private void ReportUnlistedPanels(HashSet<string> listedNames)
    {
        foreach (var script in assets.Files.Paths.Where(static path => path.StartsWith(ModuleFolder)))
        {
            foreach (var (i, line) in Read(script)!.Index())
            {
                // Cutting the line at "--" keeps commented-out code from counting. Without a match
                // the group is empty, which the length test below skips.
                var name = CreationRegex().Match(line.Split("--")[0]).Groups["name"].Value;
                if (name.Length > 0 && !listedNames.Contains(name))
                {
                    ReportError(script, i + 1, $"panel {name} can't be opened: it is missing in '{List}'");
                }
            }
        }
    }

    /// <summary>
    /// Each test relies on the ones before it, so a panel gets at most one error here, reported at
    /// its line in the list. Missing widgets are reported in the script instead.
    /// </summary>
    private void CheckPanel(string name, UIManage? row, string module, int line)
    {
        var script = $"Assets/Res/Lua/{module}.lua.txt";
        if (row is null)
        {
            ReportError(List, line, $"panel {name} has no id, or no row in UIManage");
        }
        else if (Read(script) is not { } scriptLines)
        {
            ReportError(List, line, $"file '{script}' not found");
        }
        else if (!assets.Files.Contains(row.resNameFull ?? ""))
        {
            ReportError(List, line, $"template '{row.resNameFull}' of the panel's row in UIManage not found");
        }
        else if (assets.Load(row.resNameFull!, typeof(SceneObject)) is SceneObject template)
        {
            CheckWidgets(script, scriptLines, template);
        }
    }

    private void CheckWidgets(string script, string[] scriptLines, SceneObject template)
    {
        // Inactive children count as well, because a widget may be hidden in the template. The
        // three added names are accepted without an entry in a UIReference.
        var knownWidgets = template.GetComponentsInChildren<UIReference>(includeInactive: true)
            .SelectMany(static reference => reference.UIInfoDic.Keys).Concat(["gameObject", "transform", "rectTransform"])
            .ToHashSet();
        for (var i = 0; i < scriptLines.Length; i++)
        {
            // Distinct works per line: a widget named twice in one line gives one error, but each
            // further line that uses it gives its own.
            foreach (var widget in WidgetRegex().Matches(scriptLines[i].Split("--")[0])
                .Select(static match => match.Groups["name"].Value)
                .Distinct().Where(widget => !knownWidgets.Contains(widget)))
            {
                ReportError(script, i + 1, $"template {template.Name} has no widget '{widget}' in a UIReference");
            }
        }
    }

    /// <summary>
    /// Null means that the file doesn't exist. Splitting only at '\n' keeps empty lines, so index +
    /// 1 is the line number in the file.
    /// </summary>
    private string[]? Read(string path) =>
        assets.Files.Read(path) is { } file ? Encoding.UTF8.GetString(file).Split('\n') : null;

    private void ReportError(string path, int line, string problem) =>
        result.Report(new BuildError(Path.Combine(assetFolder, path), line, problem));

    /// <summary>Matches "Mail = 301" in the list of panel ids that only scripts use.</summary>
    [GeneratedRegex(@"\b(?<name>\w+) = (?<id>\d+)")]
    private static partial Regex ScriptPanelIdRegex();

    /// <summary>
    /// Matches entries such as [Panels.Mail] = "Module/Mail/MailPanel". The group "client" succeeds
    /// only for PanelIdEnum keys, and Check uses it to choose the source of the id.
    /// </summary>
    [GeneratedRegex(@"\[(?:(?<client>PanelIdEnum)|Panels)\.(?<name>\w+)\]\s*=\s*""(?<file>[^""]+)""")]
    private static partial Regex EntryRegex();

    /// <summary>Matches the creation of a panel, such as Panel.new(Panels.Mail).</summary>
    [GeneratedRegex(@"\.new\((?:\w+, )?(?:PanelIdEnum|Panels)\.(?<name>\w+)")]
    private static partial Regex CreationRegex();

    /// <summary>
    /// Matches widget names: in calls such as self:click("btnClose"), or by their prefix (btn, txt, img, bar), also in list
    /// rows.
    /// </summary>
    [GeneratedRegex(@"self\.ui\.(?<name>\w+)|self:(?:click|tab|rows)\(""(?<name>\w+)""|\b(?<name>(?:btn|txt|img|bar)[A-Z]\w*)")]
    private static partial Regex WidgetRegex();
}
