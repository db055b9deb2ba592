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
        var texts = new SortedSet<string>();
        CollectTexts(texts);
        foreach (var panelId in LobbyRig.ScriptPanelIds
            .Concat([(int)PanelIdEnum.Setting, (int)PanelIdEnum.Announcement]).ToList())
        {
            UIManagerCS.Instance.Open(panelId, isAsync: false);
            lobby.WaitUntil(() => LobbyRig.IsShown(panelId));
            lobby.Run(0.3f);
            CollectTexts(texts);
            UIManagerCS.Instance.Close(panelId);
            lobby.WaitUntil(() => UIManagerBase.Instance.GetPanelCtrl(panelId) is not { IsActve: true });
        }

        // Translated sentences of client and server, some with inserted values.
        string[] sentences = ["货币不足。", "指挥官等级达到 5 级后才能继续提升。", "账号不能超过15个字符", "1.5 兆"];
        foreach (var sentence in sentences)
        {
            texts.Add(Sentences.Translate(sentence));
        }

        Assert.Contains("Reach commander level 5 first.", texts);
        Assert.DoesNotContain(texts, static text => text.Any(Sentences.IsChinese));
    }

    private static void CollectTexts(SortedSet<string> texts)
    {
        var labels = new List<Label>();
        SceneObject.FindComponents(labels);
        texts.UnionWith(labels.Select(static label => label.Text));
    }
}
