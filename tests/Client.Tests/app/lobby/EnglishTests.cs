/*
 * Collects the texts of labels in the scene while an account moves through the lobby in English,
 * and finally looks for Chinese characters among them. The texts of a fresh player come first;
 * then the server data is turned into that of a veteran, and a new login brings it to the client.
 * One set gathers the texts from these stages together with directly translated sentences, so a
 * single check at the end covers them.
 */
using FleetClient.LocalServer;
using FleetEngine;
using PB;

namespace FleetClient.Tests.Lobby;

/// <summary>With English selected, no Chinese text may remain, from the login to all panels of the lobby.</summary>
public sealed class EnglishTests : IDisposable
{
    private readonly LobbyRig lobby = new(PlayerLanguage.English);

    /// <summary>
    /// The language is a shared setting that outlives the rig. Without the reset, later tests in
    /// the same process would look for Chinese names in an English client.
    /// </summary>
    public void Dispose()
    {
        lobby.Dispose();
        XmlSetting.Instance.Language = PlayerLanguage.Chinese;
        PlayerLanguage.Apply();
    }

    /// <summary>The player has won all missions and galaxies, because later panels and texts appear only then.</summary>
    [Fact]
    public void PanelsShowTheStateOfAVeteranInEnglish()
    {
        var texts = new SortedSet<string>();
        // Must come before the account changes, because texts for beginners may be gone
        // afterwards.
        CollectTexts(texts);
        lobby.Local.Game.RunUnderLock(() =>
        {
            var player = lobby.Local.Game.Players.All.Single();
            player.GetData<S2CGalaxyUpdateMissions>().missionInfo = [.. SeededBattle.Missions.Select(
                static id => new GalaxyMissionInfo { missionId = id, state = 1, view = id < 10004 ? 18 : 13 })];
            player.GetData<NoviceGuideInfo>().step = 1040;
            player.GetData<RoleInfo>().level = 12;
            player.GetData<S2CGetMailList>().mail[0].status = 2;
            var tasks = player.GetData<S2CUpdateTasks>();
            // The Date is divided by 1000 to get seconds, and 86,400 of them put the next refresh
            // a day ahead.
            tasks.task[0].state = EntryState.Completed;
            // Otherwise midnight would reset the tasks while the panels are compared.
            tasks.metaData.ForEach(static meta => meta.nextRefreshTime = (int)(GameServer.Date / 1000) + 86_400);
            int[] galaxies =
                [14001, 14002, 14003, 14004, 14101, 14102, 14103, 14104, 14105, 14201, 14202, 14203, 14204];
            player.GetData<ReprisalProgress>().Nodes =
                [.. galaxies.Select(static id => new ReprisalNodeInfo { id = id, pass = true, getRewards = true })];
            Bag.GiveCurrency(player, [new() { id = 4010001, num = 20_000 }]);
            Bag.GiveShip(player, new Bag.ShipAward(2021, 3, [1001, 1002, 1006, 0, 1102, 1203, 0, 0]));
            Bag.GiveShip(player, new Bag.ShipAward(2022, 1, [1002, 0]));
            Bag.GiveCaptain(player, 3005);
            player.Save();
        });
        // Saved data alone doesn't change the running client, which receives it with this login.
        lobby.LogInAgain();
        lobby.CheckPanels("VeteranPanels.txt", () => CollectTexts(texts));
        foreach (var panel in new[] { PanelIdEnum.Setting, PanelIdEnum.Announcement })
        {
            UIManagerCS.Instance.Open(panel, isAsync: false);
            lobby.WaitUntil(() => LobbyRig.IsShown(panel));
            // Gives labels that are filled after the opening time to appear.
            lobby.Run(0.3f);
            CollectTexts(texts);
        }

        // Translated sentences of client and server, some with inserted values.
        string[] sentences = ["货币不足。", "指挥官等级达到 5 级后才能继续提升。", "账号不能超过15个字符", "1.5 兆"];
        foreach (var sentence in sentences)
        {
            texts.Add(Sentences.Translate(sentence));
        }

        // Shows that the number 5 is carried over into the translated sentence, and that the set
        // isn't merely free of Chinese because it is empty.
        Assert.Contains("Reach commander level 5 first.", texts);
        Assert.DoesNotContain(texts, static text => text.Any(Sentences.IsChinese));
    }

    /// <summary>
    /// Takes a snapshot of the labels present now, so it has to be called again after each change
    /// of panels. Repeated texts are merged by the set.
    /// </summary>
    private static void CollectTexts(SortedSet<string> texts)
    {
        var labels = new List<Label>();
        SceneObject.FindComponents(labels);
        texts.UnionWith(labels.Select(static label => label.Text));
    }
}
