using System.Diagnostics;
using System.Text.RegularExpressions;
using FleetEngine;

namespace FleetClient.Tests.Lobby;

/// <summary>What panels show, as text.</summary>
internal sealed partial class LobbyRig
{
    /// <summary>Dates, times, and the hours that are left of a war that has just begun.</summary>
    [GeneratedRegex(@"\b(\d{4}-\d\d-\d\d|\d\d:\d\d|7[12](?= h| 小时))\b")]
    private static partial Regex Time { get; }

    /// <summary>
    /// Describes all visible widgets that a panel's template names, with their texts, pictures and values. Captions are in
    /// brackets, those of disabled buttons in parentheses. Each row of a list is one line.
    /// </summary>
    public static string Read(PanelIdEnum panel)
    {
        var root = UIManagerBase.Instance.GetPanelCtrl((int)panel)!.RootTran.Owner;
        var lines = root.GetComponentsInChildren<UIReference>().SelectMany(part =>
        {
            var widgets = part.UIInfoList.Where(static info => info.m_go is { ActiveInHierarchy: true })
                .Select(Describe).Where(static text => text.Length > 0);
            var row = string.Join("; ", widgets);
            return part.Owner == root ? widgets : [$"  {(part.GetComponent<Button>() is { } button ? Frame(button, row) : row)}"];
        });
        return Time.Replace(string.Join('\n', lines), "(time)");
    }

    /// <summary>
    /// Opens every panel of the scripts and compares what it shows with a file beside this one. After an intended change, replace
    /// that file by the new one, whose path is in the error message.
    /// </summary>
    /// <param name="onShown">Called while each panel is open.</param>
    public void CheckPanels(string fileName, Action? onShown = null)
    {
        var path = Path.Combine(Repository.Root, "tests/Client.Tests/app/lobby", fileName);
        var expected = File.ReadAllText(path).ReplaceLineEndings("\n").TrimEnd().Split("\n\n");
        List<string> panels = [];
        foreach (var panelId in ScriptPanelIds.ToList())
        {
            UIManagerCS.Instance.Open(panelId, isAsync: false);
            WaitUntil(() => IsShown(panelId));

            // Many panels are complete only after replies of the server.
            var (text, time) = ("", Stopwatch.StartNew());
            var maxSeconds = panels.TrueForAll(expected.Contains) ? 20 : 1;
            WaitUntil(() =>
            {
                text = $"{(PanelIdEnum)panelId}:\n{Read((PanelIdEnum)panelId)}".TrimEnd();
                return expected.Contains(text) || time.Elapsed.TotalSeconds > maxSeconds;
            });
            panels.Add(text);
            onShown?.Invoke();
            UIManagerCS.Instance.Close(panelId);
            WaitUntil(() => UIManagerBase.Instance.GetPanelCtrl(panelId) is not { IsActve: true });
        }

        if (!panels.SequenceEqual(expected))
        {
            var newPath = Path.Combine(Repository.Root, "out", fileName);
            File.WriteAllText(newPath, string.Join("\n\n", panels) + "\n");
            Assert.Fail($"Panels have changed. If that is right, replace {path} by {newPath}.\n"
                + string.Join('\n', panels.Except(expected).Select(panel => Compare(panel, expected))));
        }
    }

    private static string Compare(string panel, string[] expectedPanels)
    {
        var lines = panel.Split('\n');
        var expectedLines = expectedPanels.FirstOrDefault(text => text.Split('\n')[0] == lines[0])?.Split('\n') ?? [];
        return string.Join('\n', [
            lines[0],
            .. expectedLines.Except(lines).Select(static line => $"- {line}"),
            .. lines.Except(expectedLines).Select(static line => $"+ {line}"),
        ]);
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
