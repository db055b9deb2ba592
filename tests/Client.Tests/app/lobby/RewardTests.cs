/*
 * Plays through the ways in which a player earns or buys something in the lobby, and checks mails,
 * tasks, chat and the amounts on the home panel. The tests click buttons through Press, which
 * opens the panel if necessary, and then poll the labels until the answer of the local server has
 * arrived. Some tests push messages from the server themselves, under its lock, to choose the
 * moment at which they arrive. The amounts and mail counts rest on the state in which a new
 * LobbyRig starts, so a change to that state affects several tests.
 */
using CustomUI;
using FleetEngine;

namespace FleetClient.Tests.Lobby;

/// <summary>Mail attachments, task rewards, chat messages and purchases.</summary>
public sealed class RewardTests : IDisposable
{
    /// <summary>
    /// Panels 301 and 302 are addressed by number, so the names exist just in this class.
    /// </summary>
    private const PanelIdEnum Mail = (PanelIdEnum)301;
    private const PanelIdEnum Tasks = (PanelIdEnum)302;

    private readonly LobbyRig lobby = new();

    public void Dispose() => lobby.Dispose();

    [Fact]
    public void RewardsAreGrantedOnceAndShownAtHome()
    {
        // A new player starts with three unread mails. The later checks count from there.
        Assert.Equal("3", New("btnMail"));
        Press(Mail, "btnTake");
        // The amounts are running totals. The first mail brings 1000 alloy and 500 crystal, the
        // others 60 crystal, the task 20 crystal and the purchase 1500 alloy, which ends at 2500
        // and 580.
        WaitForMoney(1000, 500);
        Press(Mail, "btnTakeAll");
        WaitForMoney(1000, 560);
        lobby.WaitUntil(static () => New("btnMail") == "1"); // one mail is still unread
        UIManagerCS.Instance.Close(Mail);

        Open(PanelIdEnum.MiniChat);
        Press(PanelIdEnum.MiniChat, "btnFaces");
        // The first face of the palette is added to the input field, which the next lines read
        // back and extend.
        LobbyRig.Find<Transform>(PanelIdEnum.MiniChat, "Palette").Owner.GetComponentInChildren<ButtonCus>()!.Click();
        var input = LobbyRig.Find<TextMeshInputField>(PanelIdEnum.MiniChat, "inputText");
        input.Text = $"Hello {input.Text}";
        Press(PanelIdEnum.MiniChat, "btnSend");
        // The space typed after Hello arrives as a non-breaking one, and the face as its tag.
        lobby.WaitUntil(static () => GetLastChatMessage()?.originalText == "Hello\u00A0[#smile]");
        lobby.WaitUntil(() => input.Text == "");
        UIManagerCS.Instance.Close(PanelIdEnum.MiniChat);

        // Sending a chat message completes a task.
        lobby.WaitUntil(static () => New("btnTasks") == "1");
        Open(Tasks);
        var taskNames = GetTaskNames();
        Press(Tasks, "btnTake");
        // New returns null once the badge is hidden, so this waits until no finished task is left
        // to collect.
        lobby.WaitUntil(static () => New("btnTasks") is null);
        WaitForMoney(1000, 580);
        Assert.Equal(taskNames, GetTaskNames()); // otherwise the next click would hit another task
        UIManagerCS.Instance.Close(Tasks);

        // Press takes the first button with a matching name, so the search is limited to the
        // goods.
        Press(PanelIdEnum.Activity, "btnChoose", parentName: "goods");
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.BoxMsg));
        Press(PanelIdEnum.BoxMsg, "btnYes");
        WaitForMoney(2500, 580);
        // After the purchase, the button tells the player to come back next month.
        Assert.Contains("btnChoose (下月再来)", LobbyRig.Read(PanelIdEnum.Activity));

        // Repeating one film three times yields three pages without having to unlock more. The
        // panel is opened again so that it uses the replaced function.
        LobbyRig.Run("""
            local Films = require("Model/Films")
            local film = Films.unlocked()[1]
            Films.unlocked = function() return { film, film, film } end
            require("Core/Panels").open(PanelIdEnum.Activity)
            """);
        // Starting at page 1, two steps forward lead to 2 and 3, and one step back to 2.
        foreach (var (button, page) in new[] { ("btnNext", "2 / 3"), ("btnNext", "3 / 3"), ("btnBefore", "2 / 3") })
        {
            Press(PanelIdEnum.Activity, button);
            lobby.WaitUntil(() => LobbyRig.Find<TextCus>(PanelIdEnum.Activity, "txtPage").Text == page);
        }
    }

    [Fact]
    public void MailRewardIsClaimedAfterReconnect()
    {
        // The connection is cut before the mail is taken, so the request has to outlive the
        // reconnection for the 1000 alloy to arrive.
        lobby.Local.Game.DropConnections();
        LobbyRig.Run("local mails = require('Model/Mails') mails.take(mails.find(1))");
        lobby.WaitUntil(static () => LobbyRig.Find<TextCus>(PanelIdEnum.Home, "txtAlloy").Text == "1000");
    }

    [Fact]
    public void MailAfterADeletedOneIsSelected()
    {
        Press(Mail, "btnTakeAll");
        WaitForMoney(1000, 560);
        // The second row is chosen so that there are mails on both sides of the deleted one.
        LobbyRig.Find<ScrollRectCus>(Mail, "list").Owner.GetComponentsInChildren<ButtonCus>().ElementAt(1).Click();
        lobby.WaitUntil(static () => GetSubject() == "演习津贴");
        lobby.Run(0.6f); // the button ignores a double click
        Press(Mail, "btnDelete");
        lobby.WaitUntil(static () => GetSubject() != "演习津贴");
        Assert.Equal("船坞手册", GetSubject());
        Press(Mail, "btnDeleteRead");
        // With no mail left to show, the area of the letter has to disappear too.
        lobby.WaitUntil(static () => !LobbyRig.Find<UiRect>(Mail, "Letter").Owner.Active);
        CSharpCallLuaPort.Instance.ClickChatLink("{1,4}"); // like the link in this mail
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Dock));

        static string GetSubject() => LobbyRig.Find<TextCus>(Mail, "txtSubject").Text;
    }

    [Fact]
    public void MailThatArrivesDuringAClickDoesNotChangeWhichOneOpens()
    {
        Open(Mail);
        var mailRow = UiRect.Of(GetMailRows().ElementAt(1));
        var subject = mailRow.Transform.FindRecursive("Text")!.GetComponent<TextCus>()!.Text;
        var position = mailRow.ToScreen(mailRow.Rect.Center, UIManagerBase.Instance.UICamera);
        // The row itself must be the first hit before the touch starts, otherwise the finger could
        // press something that still covers it.
        lobby.WaitUntil(() => Fingers.GetUiHits(position).FirstOrDefault() == mailRow.Owner);
        lobby.Touch(position);
        lobby.Local.Game.RunUnderLock(() => lobby.Local.Game.Players.All.Single().Push(
            ProtoIdDefine.MAIL_PUSH_MAIL, new PB.S2CPushMail { mail = { new() { id = 500, title = "News", sender = new() } } }));
        // Four rows mean that the new mail has joined the three others while the finger is still
        // down. Lifting it earlier would not test the case.
        lobby.WaitUntil(static () => GetMailRows().Count() == 4);
        lobby.LiftFinger();
        lobby.Run(0.1f);
        // The subject was read before the push, so this fails if the click goes to whatever mail
        // now lies under the finger.
        Assert.Equal(subject, LobbyRig.Find<TextCus>(Mail, "txtSubject").Text);

        static IEnumerable<ButtonCus> GetMailRows() =>
            LobbyRig.Find<ScrollRectCus>(Mail, "list").Owner.GetComponentsInChildren<ButtonCus>();
    }

    /// <summary>Tasks lead to the panel where they can be done.</summary>
    [Theory]
    [InlineData("tabDaily", "调整一支舰队", PanelIdEnum.Dock)]
    [InlineData("tabChapter", "打完三场战斗", PanelIdEnum.Map)]
    public void TaskLeadsToItsPanel(string tab, string name, PanelIdEnum expectedPanel)
    {
        Open(Tasks);
        // The tab has to be chosen first, because the list is then searched for a task of this
        // tab. The row is found by its title, and the button is a sibling of that text.
        LobbyRig.Find<ToggleCus>(Tasks, tab).IsOn = true;
        LobbyRig.Find<ScrollRectCus>(Tasks, "list").Owner.GetComponentsInChildren<TextCus>()
            .First(text => text.Text == name).Transform.Parent!.Find("btnChoose")!.GetComponent<ButtonCus>()!.Click();
        lobby.WaitUntil(() => LobbyRig.IsShown(expectedPanel) && !LobbyRig.IsShown(Tasks));
    }

    /// <summary>Each battle brings one, so the badge would never disappear, and its mails would be hard to find.</summary>
    [Fact]
    public void BattleReportIsNeitherCountedNorSelected()
    {
        lobby.Local.Game.RunUnderLock(
            () => lobby.Local.Game.Players.All.Single().Push(ProtoIdDefine.MAIL_PUSH_MAIL, new PB.S2CPushMail
        {
            mail = { new() { id = 500, type = PB.MailType.BATTLE_LOG_MAIL, title = "", content = "10001 1 60", sender = new() } },
        }));
        Open(Mail);
        // Seeing four rows first proves that the report has arrived. Without this wait, the badge
        // could still show 3 merely because the push was under way.
        lobby.WaitUntil(static () => CountMails() == 4);
        Assert.Equal("3", New("btnMail"));
        // Opening the panel again makes it choose a mail anew, now with the report in the list.
        // The welcome mail must win.
        UIManagerCS.Instance.Close(Mail);
        Open(Mail);
        Assert.Equal("欢迎加入远征队", LobbyRig.Find<TextCus>(Mail, "txtSubject").Text);

        static int CountMails() => LobbyRig.Find<ScrollRectCus>(Mail, "list").Owner.GetComponentsInChildren<ButtonCus>().Length;
    }

    /// <summary>The server grants the reward of a dungeon or a war only on request.</summary>
    [Theory]
    [InlineData(ProtoIdDefine.DUNGEON_OVER, ProtoIdDefine.DUNGEON_SETTLE)]
    [InlineData(ProtoIdDefine.LEGION_GVE_DUNGEON_OVER, ProtoIdDefine.LEGION_GVE_SETTLE)]
    public void RewardIsRequestedWhenADungeonOrWarEnds(int messageId, int requestId)
    {
        // The observer is attached before the push, so a quick request can't be missed. The flag
        // is combined with |= because later frames with other numbers would otherwise reset it.
        var (server, isRequested) = (lobby.Local.Game, false);
        server.FrameObserved += frame => isRequested |= frame.ProtoId == requestId;
        server.RunUnderLock(() => server.Players.All.Single().Push(messageId, new PB.S2CLDDungeonOver { isParticipate = true }));
        lobby.WaitUntil(() => isRequested);
    }

    /// <summary>Number on the badge of a button of the home panel. Null if the badge is hidden.</summary>
    private static string? New(string button)
    {
        // The badge is found by its name below the button, and its visibility is checked before
        // its text is read, since a hidden badge may hold an old number.
        var badge = LobbyRig.Find<ButtonCus>(PanelIdEnum.Home, button).Transform.FindRecursive("New")!;
        return badge.Owner.Active ? badge.FindRecursive("Text")!.GetComponent<TextCus>()!.Text : null;
    }

    /// <summary>
    /// Sorted by height from top to bottom, so that a changed order on the screen is noticed even
    /// if the objects keep their order in the hierarchy.
    /// </summary>
    private static List<string> GetTaskNames() =>
    [
        .. LobbyRig.Find<ScrollRectCus>(Tasks, "list").Owner.GetComponentsInChildren<TextCus>()
            .Where(static text => text.Name == "txtName").OrderByDescending(static text => text.Transform.Position.Y)
            .Select(static text => text.Text),
    ];

    /// <summary>The latest chat message.</summary>
    private static RichText? GetLastChatMessage() => LobbyRig.Find<ScrollRectCus>(PanelIdEnum.MiniChat, "chat")
        .Owner.GetComponentsInChildren<RichText>().LastOrDefault();

    private void Open(PanelIdEnum panel)
    {
        UIManagerCS.Instance.Open(panel, isAsync: false);
        lobby.WaitUntil(() => LobbyRig.IsShown(panel));
    }

    /// <summary>
    /// Clicks the control directly, without a touch, so it also works if another panel covers the
    /// button. It throws if no button has this name.
    /// </summary>
    private void Press(PanelIdEnum panel, string button, string? parentName = null)
    {
        if (!LobbyRig.IsShown(panel))
        {
            Open(panel);
        }

        var transform = UIManagerBase.Instance.GetPanelCtrl((int)panel)!.RootTran;
        transform = parentName is null ? transform : transform.FindRecursive(parentName)!;
        transform.Owner.GetComponentsInChildren<ButtonCus>().First(control => control.Name == button).Click();
    }

    /// <summary>
    /// Both labels are compared in the same poll, so a state in which just one of them is up to
    /// date doesn't count. The home panel is read even while another panel is in front of it.
    /// </summary>
    private void WaitForMoney(int alloy, int crystal) => lobby.WaitUntil(() =>
        LobbyRig.Find<TextCus>(PanelIdEnum.Home, "txtAlloy").Text == $"{alloy}"
        && LobbyRig.Find<TextCus>(PanelIdEnum.Home, "txtCrystal").Text == $"{crystal}");
}
