using System.Diagnostics;
using System.Text.RegularExpressions;
using FleetEngine;

namespace FleetClient.Tests.Lobby;

/// <summary>What panels show, as text.</summary>
internal sealed partial class LobbyRig
{
    /// <summary>If this environment variable exists, the tests save what panels show instead of comparing it.</summary>
    private const string UpdateVariable = "UPDATE_PANELS";

    /// <summary>Time after which a panel that shows something else counts as changed. Long, for busy machines.</summary>
    private const int MaxSeconds = 60;

    /// <summary>Dates, times, and the hours that are left of a war that has just begun.</summary>
    [GeneratedRegex(@"\b(\d{4}-\d\d-\d\d|\d\d:\d\d|7[12](?= h| 小时))\b")]
    private static partial Regex Time { get; }

    private static bool IsUpdating => Environment.GetEnvironmentVariable(UpdateVariable) is not null;

    /// <summary>
    /// Describes all visible widgets that a panel's template names, with their texts, pictures and values. Captions are in
    /// brackets, those of disabled buttons in parentheses. Each row of a list is one line.
    /// </summary>
    public static string Read(PanelIdEnum panel)
    {
        var root = UIManagerBase.Instance.GetPanelCtrl((int)panel)!.RootTran.Owner;
        var parts = root.GetComponentsInChildren<UIReference>()
            .Where(static part => part.Owner.Transform.LocalScale.X > 0f); // lists hide unused rows like this
        var lines = parts.SelectMany(part =>
        {
            var widgets = part.UIInfoList.Where(static info => info.m_go is { ActiveInHierarchy: true })
                .Select(Describe).Where(static text => text.Length > 0);
            var row = string.Join("; ", widgets);
            return part.Owner == root ? widgets : [$"  {(part.GetComponent<Button>() is { } button ? Frame(button, row) : row)}"];
        });
        return Time.Replace(string.Join('\n', lines), "(time)");
    }

    /// <summary>Opens every panel of the scripts and compares what it shows with a file beside this one.</summary>
    /// <param name="onShown">Called while each panel is open.</param>
    public void CheckPanels(string fileName, Action? onShown = null)
    {
        var expected = ReadPanels(fileName);
        List<string> panels = [];
        foreach (var panelId in ScriptPanelIds.ToList())
        {
            UIManagerCS.Instance.Open(panelId, isAsync: false);
            WaitUntil(() => IsShown(panelId));
            if ((PanelIdEnum)panelId is PanelIdEnum.LegionEntraceMain or PanelIdEnum.LegionEntranceGVGMain)
            {
                Run(0.3f); // wars go on meanwhile, so their own tests check these maps
            }
            else
            {
                var hasChange = IsUpdating || !panels.TrueForAll(expected.Contains);
                panels.Add(WaitForText((PanelIdEnum)panelId, $"{(PanelIdEnum)panelId}:", expected, hasChange));
            }

            onShown?.Invoke();
            UIManagerCS.Instance.Close(panelId);
            WaitUntil(() => UIManagerBase.Instance.GetPanelCtrl(panelId) is not { IsActve: true });
        }

        Compare(fileName, expected, [.. panels]);
    }

    /// <summary>Waits until an open panel shows what PanelStates.txt contains for this state.</summary>
    public void CheckPanel(PanelIdEnum panel, string state)
    {
        const string FileName = "PanelStates.txt";
        var (title, expected) = ($"{panel}, {state}:", ReadPanels(FileName));
        var text = WaitForText(panel, title, expected, isChangeLikely: IsUpdating);
        expected = ReadPanels(FileName); // other test programs may have updated their panels meanwhile
        string[] others = [.. expected.Where(other => GetTitle(other) != title)];
        Compare(FileName, expected, [.. others.Append(text).Order(StringComparer.Ordinal)]);
    }

    /// <summary>Returns the lines that only one of two texts contains, as "- old" and "+ new".</summary>
    public static IEnumerable<string> FindDifferences(string[] before, string[] after) =>
        before.Except(after).Select(static line => $"- {line}").Concat(after.Except(before).Select(static line => $"+ {line}"));

    private static string GetPath(string fileName) =>
        Path.Combine(Repository.Root, "tests/Client.Tests/app/lobby", fileName);

    private static string[] ReadPanels(string fileName) =>
        File.ReadAllText(GetPath(fileName)).ReplaceLineEndings("\n").TrimEnd().Split("\n\n");

    private static string GetTitle(string panel) => panel.Split('\n')[0];

    private static void Compare(string fileName, string[] expected, string[] panels)
    {
        if (panels.SequenceEqual(expected))
        {
            return;
        }

        if (IsUpdating)
        {
            File.WriteAllText(GetPath(fileName), string.Join("\n\n", panels).TrimStart() + "\n");
            return;
        }

        var changes = panels.Except(expected).Select(panel =>
        {
            var lines = panel.Split('\n');
            var expectedLines = expected.FirstOrDefault(text => GetTitle(text) == lines[0])?.Split('\n') ?? [];
            string[] differences = [.. FindDifferences(expectedLines, lines)];
            return string.Join(
                '\n', [lines[0], .. differences is [] ? ["the same lines in another order or number"] : differences]);
        }).Concat(expected.Select(GetTitle).Except(panels.Select(GetTitle)).Select(static title => $"- {title}"));
        Assert.Fail($"Panels show something else than {fileName}. If that is right, run this once to update the file:\n"
            + $"{UpdateVariable}=1 ./test {TestContext.Current.TestMethod?.MethodName}\n{string.Join('\n', changes)}");
    }

    /// <summary>
    /// Waits for an expected text, because many panels are complete only after replies of the server. Returns the last text.
    /// </summary>
    /// <param name="isChangeLikely">True to accept any text that stays the same for some seconds.</param>
    private string WaitForText(PanelIdEnum panel, string title, string[] expected, bool isChangeLikely)
    {
        const int SecondsWithoutChange = 3;
        var (text, time, timeSinceChange) = ("", Stopwatch.StartNew(), Stopwatch.StartNew());
        WaitUntil(() =>
        {
            var (lastText, isWaiting) = (text, NetworkManager.Instance.IsWaitingNetMsg());
            text = $"{title}\n{Read(panel)}".TrimEnd();
            if (isWaiting || text != lastText)
            {
                timeSinceChange.Restart();
            }

            return time.Elapsed.TotalSeconds > MaxSeconds
                || isChangeLikely && timeSinceChange.Elapsed.TotalSeconds > SecondsWithoutChange
                || !IsUpdating && !isWaiting && expected.Contains(text);
        });
        return text;
    }

    private static string Describe(UIInfo info)
    {
        var part = info.m_go!.GetComponentInParent<UIReference>();
        var texts = string.Join(" | ", info.m_go.GetComponentsInChildren<Label>()
            .Where(label => label.Text.Length > 0 && label.Owner.GetComponentInParent<UIReference>() == part)
            .Select(static label => label.Text.Replace('\n', ' ').Replace('\u00A0', ' ')));
        return info.GetComponent() switch
        {
            Button button => $"{info.m_keyName} {Frame(button, texts)}",
            Slider bar => $"{info.m_keyName} {bar.Value:0}",
            Label => texts.Length > 0 ? $"{info.m_keyName} {texts}" : "",
            Image { Enabled: false } => "",
            Image { Sprite: { } sprite } => $"{info.m_keyName} {sprite.Name}",
            _ => info.m_keyName,
        };
    }

    private static string Frame(Button button, string text) => button.IsInteractable ? $"[{text}]" : $"({text})";
}
