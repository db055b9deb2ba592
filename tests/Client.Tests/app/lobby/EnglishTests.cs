using FleetEngine;

namespace FleetClient.Tests.Lobby;

/// <summary>With English selected, no Chinese text may remain, from the login to all panels of the lobby.</summary>
public sealed class EnglishTests : IDisposable
{
    private readonly LobbyRig lobby = new(PlayerLanguage.English);

    public void Dispose()
    {
        lobby.Dispose();
        XmlSetting.Instance.Language = PlayerLanguage.Chinese;
        PlayerLanguage.Apply();
    }

    [Fact]
    public void EnglishPanelsContainNoChinese()
    {
        var seen = new SortedSet<string>();
        Look(seen);
        foreach (var id in LobbyRig.Panels.Concat([(int)PanelIdEnum.Setting, (int)PanelIdEnum.Announcement]).ToList())
        {
            UIManagerCS.Instance.Open(id, isAsync: false);
            lobby.Until(() => LobbyRig.IsShown(id));
            lobby.Run(0.3f);
            Look(seen);
            UIManagerCS.Instance.Close(id);
            lobby.Until(() => UIManagerBase.Instance.GetPanelCtrl(id) is not { IsActve: true });
        }

        // Translated sentences of client and server, some with inserted values.
        foreach (var sentence in (string[])["货币不足。", "指挥官等级达到 5 级后才能继续提升。", "账号不能超过15个字符", "1.5 兆"])
        {
            seen.Add(Sentences.Translate(sentence));
        }

        Assert.Contains("Reach commander level 5 first.", seen);
        Assert.DoesNotContain(seen, static text => text.Any(Sentences.IsChinese));
    }

    private static void Look(SortedSet<string> seen)
    {
        var labels = new List<Label>();
        SceneObject.FindComponents(labels);
        seen.UnionWith(labels.Select(static label => label.Text));
    }
}
