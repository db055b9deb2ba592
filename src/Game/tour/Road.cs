/*
 * Lays down one fixed walk through the client's screens, from the title through login, lobby,
 * dock, battle, dungeons, mail and replay, then back to the title and into the lobby again. It
 * only holds data: each station pairs a name with one or more steps, written in the order in which
 * they make sense. Unqualified steps such as Press and See come in through the static import,
 * while Orders and Maps supply those for battles and dungeons. Stations share no variables, but
 * they do share the screen: one begins on whatever panel the station before it left open, so their
 * order is part of the meaning.
 */
using static FleetClient.Game.Steps;

namespace FleetClient.Game;

/// <summary>The way of the tour. A new screen of the game gets its station here.</summary>
internal static class Road
{
    /// <summary>
    /// Built once, when the type is initialised. Closing a panel falls to a later station, not to
    /// the one that opened it: "tasks" opens TasksPanel, "task-paid" ends by seeing its btnClose,
    /// and "offers" presses that before it goes on from HomePanel. A station put in between must
    /// therefore leave the same panel open, or the next Press names a control that isn't there.
    /// Longer ways back work alike: "dungeon-again" ends inside a dungeon, so "mail" first goes
    /// back through DungeonMainPanel, DungeonListPanel and MapPanel to reach btnMail. The second
    /// entry differs from the first: it closes NoticePanel by its button and expects the lobby
    /// without a film.
    /// </summary>
    public static IReadOnlyList<Station> Stations { get; } =
    [
        new("title", See("LoginPanel/BtnEnterLobby")),
        new("login", Press("LoginPanel/BtnEnterLobby"), See("LoginAccountPanel/BtnConfirm")),
        new("account", Write("LoginAccountPanel/IFAccount", "visitor")),
        new("news", Write("LoginAccountPanel/IFPassword", "long-journey"), See("NoticePanel/btnClose")),
        new("opening-film",
            Orders.TapBeside,
            Press("LoginPanel/BtnEnterLobby"),
            See("VideoPanel/Button"),
            Watch(seconds: 8)),
        new("lobby", SkipFilm, See("HomePanel/btnFight")),

        new("colony-scan", Press("HomePanel/btnScan"), See("HomePanel/btnScan")),
        new("dock", Press("HomePanel/btnDock"), See("DockPanel/btnDevices")),
        new("devices", Press("DockPanel/btnDevices"), See("DeviceInfoPanel/btnClose")),
        new("device-show", Press("DeviceInfoPanel/btnPreview"), Orders.SeeShow),
        new("captains",
            Orders.TapBeside,
            Press("DeviceInfoPanel/btnClose"),
            Press("DockPanel/btnCaptain"),
            See("CaptainsPanel/btnClose")),
        new("fleet", Press("CaptainsPanel/btnClose"), Press("DockPanel/btnLeave"), See("DockPanel/btnJoin")),

        new("chat",
            Press("DockPanel/btnJoin"),
            Press("DockPanel/btnBack"),
            Press("HomePanel/btnChat"),
            Write("MiniChatPanel/inputText", "Hello, is anybody out there?"),
            Press("MiniChatPanel/btnSend"),
            See("MiniChatPanel/chat/entry")),
        new("tasks", Press("MiniChatPanel/btnClose"), Press("HomePanel/btnTasks"), See("TasksPanel/btnTake")),
        new("task-paid", Press("TasksPanel/btnTake"), See("TasksPanel/btnClose")),
        new("offers", Press("TasksPanel/btnClose"), Press("HomePanel/btnActivity"), See("ActivityPanel/btnChoose")),
        new("arena", Press("ActivityPanel/btnClose"), Press("HomePanel/btnArena"), See("ArenaPanel/btnSearch")),
        new("mission", Press("ArenaPanel/btnBack"), Press("HomePanel/btnFight"), See("MapStarInfoPanel/btnFight")),

        new("battle", Press("MapStarInfoPanel/btnFight"), Orders.SeeOpening),
        new("battle-prepare", Orders.SkipOpening, See("BattlePanel/BtnBegin")),
        new("battle-ship", Orders.SelectOne),
        new("battle-drawn-up", Orders.DrawUp),
        new("battle-begun", Orders.Begin, Orders.SelectOne),
        new("battle-move", Orders.SelectAll, Orders.Move),
        new("battle-attack", Orders.Attack),
        new("battle-aim", Orders.Aim(DeviceSubTypeEnum.TacticalTorpedo)),
        new("battle-devices", Orders.Fire, Orders.UseDevices),
        new("battle-won", Orders.FightToTheEnd, See("SettlementPanel/btnBack")),
        new("next-mission", Press("SettlementPanel/btnBack"), See("MapStarInfoPanel/btnFight")),
        new("map", Press("MapStarInfoPanel/btnClose"), See("MapPanel/btnNext")),

        new("dungeons", Press("MapPanel/btnDungeons"), See("DungeonListPanel/btnEnter")),
        new("dungeon", Press("DungeonListPanel/btnEnter"), Maps.SeeAll),
        new("dungeon-planet", Maps.GoToPlanet),
        new("dungeon-under-way", Press("DungeonMainPanel/btnBack"), See("DungeonListPanel/UnderWay")),
        new("dungeon-again", Press("DungeonListPanel/btnEnter"), Maps.SeeAll),

        new("mail",
            Press("DungeonMainPanel/btnBack"),
            Press("DungeonListPanel/btnBack"),
            Press("MapPanel/btnBack"),
            Press("HomePanel/btnMail"),
            See("MailPanel/btnTakeAll")),
        new("mail-taken", Press("MailPanel/btnTakeAll"), See("MailPanel/btnWatch")),
        new("replay",
            Press("MailPanel/btnWatch"),
            Orders.SeeOpening,
            Orders.SkipOpening,
            Press("BattleLOGPanel/BtnSpeedUpUIRef"),
            Orders.Watch),
        new("settings",
            Press("BattleLOGPanel/BtnEscBattle"),
            Press("BattleLOGPanel/BtnEscBattleYes"),
            Press("HomePanel/btnSettings"),
            See("SettingPanel/BtnBackToLogin")),

        new("back-at-the-title", Press("SettingPanel/BtnBackToLogin"), See("NoticePanel/btnClose")),
        new("back-in-the-lobby",
            Press("NoticePanel/btnClose"),
            Press("LoginPanel/BtnEnterLobby"),
            See("HomePanel/btnFight")),
    ];
}
