/*
 * Shows the client's connection, role name, pending requests and notices, and offers buttons to
 * log in, rename and enter or leave a battle. OnCreated builds the controls and registers the
 * listeners, then Begin supplies the player and logs in. The listeners only store what they are
 * told; FrameUpdate reads that state and rewrites all labels on every frame.
 */
using FleetClient.Testing;
using FleetEngine;
using PB;
using static FleetClient.NetworkDefine;

namespace FleetClient.Gallery.Pages;

/// <summary>Client state that players would see: login, pending requests and errors.</summary>
internal sealed class ClientPanel : Component, IFrameUpdate
{
    /// <summary>
    /// Reasons for which the client is waiting now. As a set it does not count repeats: a reason
    /// shown twice is gone after being hidden once.
    /// </summary>
    private readonly HashSet<WaitTypeEnum> waitReasons = [];
    private TestPlayer player = null!;
    private Label stateLabel = null!;
    private Label nameLabel = null!;
    private Label waitingLabel = null!;
    private Label noticeLabel = null!;
    private int renameCount;

    /// <summary>
    /// Has to be called before the first FrameUpdate, which uses the player without a null check.
    /// </summary>
    public void Begin(TestPlayer player)
    {
        this.player = player;
        player.LogIn();
    }

    public void FrameUpdate()
    {
        var network = NetworkManager.Instance;
        // The player is updated before the labels are written, so they show the state after this
        // frame's work.
        player.Update();
        stateLabel.Text = $"{Describe(network.GetConnectState())}   {network.NetworkDelay_GetDelay()} ms";
        // A dash stands for a client that is not logged in; an empty text means that the login is
        // done but no role name is known.
        nameLabel.Text = network.m_haveLogin ? Player.Instance.RoleInfo?.roleName ?? "" : "-";
        // Of several reasons, the one with the highest enum value is described. Max throws on an
        // empty set, hence the check of the count.
        waitingLabel.Text = waitReasons.Count == 0 ? "" : $"{Describe(waitReasons.Max())}\n{network.GetWaitingNetMsgIdString()}";
        noticeLabel.Text = player.Notice;
    }

    protected override void OnCreated()
    {
        var column = UiKit.Column(this, spacing: 12f);
        column.UiRect.Fill(40f, 30f, 40f, 30f);
        UiKit.Text(column, "Client 客户端", UiTheme.TitleSize);
        stateLabel = UiKit.Text(column, "");
        nameLabel = UiKit.Text(column, "");
        UiKit.Button(column, "Log in 登录", () => player.LogIn());
        UiKit.Button(column, "Rename 改名", Rename);
        UiKit.Button(column, "Battle channel 战斗通道", ToggleBattle);
        waitingLabel = Line(column, UiTheme.Warning);
        noticeLabel = Line(column, UiTheme.Enemy);

        NetworkEvents.ShowWaiting.Listen(ShowWaiting);
        // The lambda reads the player field only when a popup arrives, so it can be registered
        // before Begin sets the field.
        CommonEvents.ShowTopPopup.Listen(popup => player.Notice = popup.m_contentText ?? "");
        NetworkManager.Instance.Listen<S2CRoleRename>(ProtoIdDefine.ROLE_RENAME, S2CRoleRename);
        NetworkManager.Instance.Listen<S2CFightTimeSync>(ProtoIdDefine.FIGHT_TIME_SYNC, S2CFightTimeSync);
    }

    private static Label Line(ColumnLayout column, Color color)
    {
        var line = UiKit.SetPreferredSize(UiKit.Text(column, "", UiTheme.BodySize, TextAnchor.UpperLeft), -1f, 130f);
        line.Color = color;
        return line;
    }

    private static string Describe(ConnectStateEnum state) => state switch
    {
        ConnectStateEnum.Success => "已连接 Connected",
        ConnectStateEnum.Connecting => "连接中 Connecting",
        ConnectStateEnum.Failure => "连接失败 Failed",
        _ => "未连接 Disconnected",
    };

    /// <summary>
    /// Every kind except WeekNet is described as reconnecting, including kinds that may be added
    /// later.
    /// </summary>
    private static string Describe(WaitTypeEnum kind) =>
        kind == WaitTypeEnum.WeekNet ? "等待回复 Waiting for a reply…" : "重新连接 Reconnecting…";

    private void ShowWaiting(WaitTypeEnum kind, bool isShown)
    {
        if (isShown)
        {
            waitReasons.Add(kind);
        }
        else
        {
            waitReasons.Remove(kind);
        }
    }

    /// <summary>
    /// The counter is raised first, so the first name ends in 1. The label does not change here but
    /// when the server's reply reaches S2CRoleRename.
    /// </summary>
    private void Rename() => NetworkManager.Instance.SendMessage(
        ProtoIdDefine.ROLE_RENAME, new C2SRoleRename { name = $"指挥官 {++renameCount}" });

    private void S2CRoleRename(S2CRoleRename reply)
    {
        if (Player.Instance.RoleInfo is { } role)
        {
            role.roleName = reply.name;
        }
    }

    private void ToggleBattle()
    {
        // The stored enter message tells whether the player is in a battle; null means that there
        // is none to leave.
        if (player.EnterMessage is null)
        {
            player.EnterBattle();
        }
        else
        {
            player.LeaveBattle();
        }
    }

    private void S2CFightTimeSync(S2CFightTimeSync reply)
    {
        // The time is optional in the reply; without it the client's clock is left as it is.
        if (reply.fightTime is { } time)
        {
            NetworkManager.Instance.SyncTime(time);
        }
    }
}
