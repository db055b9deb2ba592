/*
 * Lets fake players on the rig's local game server exchange team invitations with the logged-in
 * client, and checks the question box, the toast and what the server and the friend receive. The
 * fake players speak the protocol directly: SendRequest for a request with an answer, Wait for a
 * push. The client is driven through its panels and scripts, and WaitUntil bridges the time until
 * messages have arrived. The last two tests need no second player and cover the setting that
 * declines invitations.
 */
using FleetClient.Tests.Server;
using PB;
using static FleetClient.Tests.Lobby.LobbyRig;

namespace FleetClient.Tests.Lobby;

/// <summary>Invitations to the expeditions of other players.</summary>
public sealed class InvitationTests : IDisposable
{
    private readonly LobbyRig lobby = new();

    public void Dispose() => lobby.Dispose();

    /// <summary>After the first answer, a second question could only fail or tell the friend something wrong.</summary>
    [Fact]
    public void RepeatedInvitationIsAskedOnce()
    {
        var (invitationCount, refusalCount) = (0, 0);
        // Counts refusals on their way from the client to the server, so that a button press
        // without effect is told apart from a real answer.
        lobby.Local.Game.FrameObserved += frame =>
            refusalCount += frame is { IsFromClient: true, ProtoId: ProtoIdDefine.TEAM_REJECT } ? 1 : 0;
        // The same local function is passed again with isAdd: false at the end, because
        // NetworkManager is a singleton and would otherwise keep calling it.
        NetworkManager.Instance.Listen<S2CTeamInvitePush>(ProtoIdDefine.TEAM_PUSH_INVITE, OnInvitation);
        using var friend = new FakePlayer(lobby.Local.Game, 12);
        friend.SendRequest<S2CTeamCreate>(
            ProtoIdDefine.TEAM_CREATE, new C2STeamCreate { teamType = TeamType.DUNGEON, teamParams = ["13001"] });
        Invite();
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.BoxMsg));
        Press(PanelIdEnum.BoxMsg, "btnNo"); // too early to be meant
        Invite();
        lobby.WaitUntil(() => invitationCount == 2);

        // Another member of the team invites the player as well.
        using var teammate = new FakePlayer(lobby.Local.Game, 13);
        friend.SendRequest<S2CInviteToTeam>(ProtoIdDefine.TEAM_INVITE, new C2SInviteToTeam { roleId = 13 });
        var teamInvite = teammate.Wait<S2CTeamInvitePush>(ProtoIdDefine.TEAM_PUSH_INVITE);
        teammate.SendRequest<S2CAcceptTeam>(
            ProtoIdDefine.TEAM_ACCEPT, new C2SAcceptTeam { teamId = teamInvite.teamId, inviter = teamInvite.inviter });
        Invite(teammate);
        lobby.WaitUntil(() => invitationCount == 3);

        // The friend has left that team.
        friend.SendRequest<S2CTeamCreate>(
            ProtoIdDefine.TEAM_CREATE, new C2STeamCreate { teamType = TeamType.DUNGEON, teamParams = ["13002"] });
        Invite();
        lobby.WaitUntil(() => invitationCount == 4);
        lobby.Run(1f);
        // Four invitations have arrived by now: two from the friend, one from the teammate and one
        // for the friend's new team. The box has to ask about the last.
        Assert.Contains("冰原", LobbyRig.Find<TextCus>(PanelIdEnum.BoxMsg, "txtAsk").Text);
        // This press is the only one that may reach the server, so the count ends at 1. The box
        // must then stay closed instead of asking about the earlier invitations.
        Press(PanelIdEnum.BoxMsg, "btnNo");
        lobby.Run(1f);
        Assert.False(LobbyRig.IsShown(PanelIdEnum.BoxMsg));
        friend.Wait<S2CTeamRejectPush>(ProtoIdDefine.TEAM_REJECT_INVITE_PUSH);
        Assert.Equal(1, refusalCount);
        NetworkManager.Instance.Listen<S2CTeamInvitePush>(ProtoIdDefine.TEAM_PUSH_INVITE, OnInvitation, isAdd: false);

        void OnInvitation(S2CTeamInvitePush invitation) => invitationCount++;

        void Invite(FakePlayer? inviter = null) => (inviter ?? friend).SendRequest<S2CInviteToTeam>(
            ProtoIdDefine.TEAM_INVITE, new C2SInviteToTeam { roleId = CSharpCallLuaPort.Instance.GetRoleId() });
    }

    /// <summary>The list can be out of date: the friend has meanwhile begun an expedition of his own.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ToastSaysWhetherTheFriendWasInvited(bool isAway)
    {
        const PanelIdEnum Invitations = (PanelIdEnum)305;
        using var friend = new FakePlayer(lobby.Local.Game, 12);
        // The panel opens in the answer's callback, when the team already exists on the server.
        LobbyRig.Run($$"""
            require("Core/Net").ask("C2STeamCreate", { teamType = 1, teamParams = { "13001" } }, function()
              require("Core/Panels").open({{(int)Invitations}})
            end)
            """);
        ButtonCus? row = null;
        // The row is looked up again in each poll, because the panel can be shown before its list
        // is filled.
        lobby.WaitUntil(() =>
        {
            row = LobbyRig.IsShown(Invitations)
                ? LobbyRig.Find<ScrollRectCus>(Invitations, "list").Content!.Owner.GetComponentInChildren<ButtonCus>()
                : null;
            return row is not null;
        });
        var name = row!.Transform.Find("txtName")!.GetComponent<TextCus>()!.Text;
        if (isAway)
        {
            // The friend leaves only after the row has been found, which makes the list out of
            // date. Waiting for the push ensures that the server knows of the expedition before
            // the click.
            ServerRig.StartRun(friend, TeamType.DUNGEON, 13001);
            friend.Wait<S2CBeginExplorer>(ProtoIdDefine.DUNGEON_BEGIN_EXPLORER);
        }

        row.Click();
        lobby.WaitUntil(static () => FindToast() is not null);
        Assert.Equal(isAway ? "对方已经在远征途中。" : $"已邀请{name}。", FindToast());
        if (!isAway)
        {
            friend.Wait<S2CTeamInvitePush>(ProtoIdDefine.TEAM_PUSH_INVITE);
        }
    }

    /// <summary>The question stays open when the search in the arena finds an opponent.</summary>
    [Fact]
    public void InvitationAcceptedInBattleLeadsToTheMapAfterwards()
    {
        using var friend = new FakePlayer(lobby.Local.Game, 12);
        friend.SendRequest<S2CTeamCreate>(
            ProtoIdDefine.TEAM_CREATE, new C2STeamCreate { teamType = TeamType.DUNGEON, teamParams = ["13001"] });
        friend.Send(ProtoIdDefine.TEAM_BEGIN_MATCH, new C2STeamBeginMatch());
        friend.SendRequest<S2CInviteToTeam>(
            ProtoIdDefine.TEAM_INVITE, new C2SInviteToTeam { roleId = CSharpCallLuaPort.Instance.GetRoleId() });
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.BoxMsg));
        LobbyRig.Run("require('Module/Battle/Sortie').fight(10010, 4)");
        lobby.WaitUntil(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare));
        Press(PanelIdEnum.BoxMsg, "btnYes");
        lobby.Run(3f);
        // Accepting must not pull the player out of the battle. The map is entered only after
        // EndBattle below.
        Assert.Equal((int)PanelIdEnum.Battle, CSharpCallLuaPort.Instance.GetCurrSceneId());

        BattleLoadManager.Instance.EndBattle(-1);
        lobby.WaitUntil(static () => DungeonManager.Instance.IsInit);
    }

    /// <summary>The setting is changed in the client's settings panel and read by the scripts.</summary>
    [Fact]
    public void InvitationSettingIsAppliedToScripts()
    {
        Press(PanelIdEnum.Home, "btnSettings");
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Setting));
        // Declining comes first, so the second pass shows that the setting can also be switched
        // back.
        foreach (var declinesInvitations in new[] { true, false })
        {
            var toggle = LobbyRig.Find<ToggleCus>(PanelIdEnum.Setting, declinesInvitations ? "tglInvite1" : "tglInvite0");
            toggle.Set(true);
            Assert.True(toggle.IsOn);
            Assert.Equal(declinesInvitations, CSharpCallLuaPort.Instance.IsInviteReject());
        }
    }

    /// <summary>Older versions saved the setting for all accounts together.</summary>
    [Fact]
    public void InvitationSettingSurvivesAnUpdate()
    {
        PlayerPrefsUtil.SetInt("RejectsInvitations", 1);
        lobby.LogInAgain();
        Assert.True(CSharpCallLuaPort.Instance.IsInviteReject());
        // The old value goes to the account that logs in first after the update. Another account
        // must not inherit it.
        PlayerPrefsUtil.SetAccountKey("another");
        Assert.False(CSharpCallLuaPort.Instance.IsInviteReject());
    }
}
