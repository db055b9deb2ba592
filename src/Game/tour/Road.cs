using static FleetClient.Game.Steps;

namespace FleetClient.Game;

/// <summary>The way of the tour. A new screen of the game gets its station here.</summary>
internal static class Road
{
    public static IReadOnlyList<Station> Stations { get; } =
    [
        new("title", See("LoginPanel/BtnEnterLobby")),
        new("login", Press("LoginPanel/BtnEnterLobby"), See("LoginAccountPanel/BtnConfirm")),
        new("account",
            Write("LoginAccountPanel/IFAccount", "visitor"),
            Write("LoginAccountPanel/IFPassword", "long-journey")),
        new("news", Press("LoginAccountPanel/BtnConfirm"), See("NoticePanel/btnClose")),
        new("lobby",
            Press("NoticePanel/btnClose"),
            Press("LoginPanel/BtnEnterLobby"),
            See("HomePanel/btnFight")),

        new("colony-scan", Press("HomePanel/btnScan"), See("HomePanel/btnScan")),
        new("dock", Press("HomePanel/btnDock"), See("DockPanel/btnDevices")),
        new("devices", Press("DockPanel/btnDevices"), See("DeviceInfoPanel/btnClose")),
        new("captains",
            Press("DeviceInfoPanel/btnClose"),
            Press("DockPanel/btnCaptain"),
            See("CaptainsPanel/btnClose")),
        new("fleet", Press("CaptainsPanel/btnClose"), Press("DockPanel/btnLeave"), See("DockPanel/btnJoin")),

        new("mail",
            Press("DockPanel/btnJoin"),
            Press("DockPanel/btnBack"),
            Press("HomePanel/btnMail"),
            See("MailPanel/btnTakeAll")),
        new("mail-taken", Press("MailPanel/btnTakeAll"), See("MailPanel/btnDelete")),
        new("chat",
            Press("MailPanel/btnClose"),
            Press("HomePanel/btnChat"),
            Write("MiniChatPanel/inputText", "Hello, is anybody out there?"),
            Press("MiniChatPanel/btnSend"),
            See("MiniChatPanel/chat/entry")),
        new("tasks", Press("MiniChatPanel/btnClose"), Press("HomePanel/btnTasks"), See("TasksPanel/btnTake")),
        new("task-paid", Press("TasksPanel/btnTake"), See("TasksPanel/btnClose")),
        new("offers", Press("TasksPanel/btnClose"), Press("HomePanel/btnActivity"), See("ActivityPanel/btnChoose")),
        new("arena", Press("ActivityPanel/btnClose"), Press("HomePanel/btnArena"), See("ArenaPanel/btnSearch")),
        new("mission", Press("ArenaPanel/btnBack"), Press("HomePanel/btnFight"), See("MapStarInfoPanel/btnFight")),
        new("map", Press("MapStarInfoPanel/btnClose"), See("MapPanel/btnNext")),
        new("settings",
            Press("MapPanel/btnBack"),
            Press("HomePanel/btnSettings"),
            See("SettingPanel/BtnBackToLogin")),

        new("back-at-the-title", Press("SettingPanel/BtnBackToLogin"), See("NoticePanel/btnClose")),
        new("back-in-the-lobby",
            Press("NoticePanel/btnClose"),
            Press("LoginPanel/BtnEnterLobby"),
            See("HomePanel/btnFight")),
    ];
}
