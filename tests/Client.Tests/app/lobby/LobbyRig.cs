using System.Numerics;
using System.Runtime.CompilerServices;
using System.Text;
using FleetClient.LocalServer;
using FleetClient.Tests.Boot;
using FleetEngine;
using Orv.Config;

namespace FleetClient.Tests.Lobby;

/// <summary>The whole game after login, with the content's own lobby.</summary>
internal sealed partial class LobbyRig : IDisposable
{
    private readonly StartRig game;
    private long mapTime;

    /// <param name="language">Language of the player.</param>
    public LobbyRig(int language = PlayerLanguage.Chinese)
    {
        game = new StartRig(language: language);
        Rig.RunSetUp(this, () =>
        {
            game.LogIn();
            WaitUntil(static () => IsShown(PanelIdEnum.Home));
        });
    }

    public LocalServers Local => game.Local;

    public HeadlessInput Input => game.Host.Input;

    /// <summary>
    /// Ids of the panels that scripts open. Leaves out those of battles and maps, which need a scene and are opened by the
    /// client.
    /// </summary>
    public static IEnumerable<int> ScriptPanelIds => UIManageCategory.Instance!.GetAll().Values
        .Select(static row => row.panelId).Where(static id =>
            (PanelIdEnum)id is not (PanelIdEnum.Battle or PanelIdEnum.DungeonMain
                or PanelIdEnum.LegionDungeonMain or PanelIdEnum.LegionDungeonGVGMain) && EvaluateBool($"has({id})"));

    /// <summary>All fleets and elements on the open map of a dungeon or galaxy.</summary>
    public static List<BaseDEntity> MapEntities
    {
        get
        {
            List<BaseDEntity> entities = [];
            DEntityManager.Instance.GetAllDEntityData(entities);
            return entities;
        }
    }

    public static IEnumerable<DFleet> MapFleets => MapEntities.OfType<DFleet>();

    /// <summary>Text of the current toast message, or null.</summary>
    public static string? FindToast() => SceneObject.Find("TextNotify")?.GetComponent<TextMeshText>()?.Text;

    public static bool IsShown(int panelId) =>
        UIManagerBase.Instance.GetPanelCtrl(panelId) is { IsActve: true, UIState: UIState.Show };

    public static bool IsShown(PanelIdEnum panel) => IsShown((int)panel);

    public static T Find<T>(PanelIdEnum panel, string name) where T : class =>
        UIManagerBase.Instance.GetPanelCtrl((int)panel)!.RootTran.FindRecursive(name)!.GetComponent<T>()!;

    public static void Press(PanelIdEnum panel, string button) => Find<ButtonCus>(panel, button).Click();

    /// <summary>Runs Lua code in the lobby's Lua machine.</summary>
    public static void Run(string script) =>
        LuaManager.Instance.MyLuaEnv!.Run(Encoding.UTF8.GetBytes(script), "=test");

    public static ScriptTable Global(string name) => LuaManager.Instance.GetFromGlobal<ScriptTable>(name)!;

    /// <summary>Waits until a button can be touched, and returns its place on the screen.</summary>
    public Vector2 WaitForButton(PanelIdEnum panel, string name)
    {
        var button = UiRect.Of(Find<ButtonCus>(panel, name));
        var position = button.ToScreen(button.Rect.Center, UIManagerBase.Instance.UICamera);
        WaitUntil(() => Fingers.GetUiHits(position).FirstOrDefault() == button.Owner);
        return position;
    }

    /// <summary>Presses or moves the finger and runs a frame.</summary>
    public void Touch(Vector2 position)
    {
        game.Host.Input.Touch(0, position.X, position.Y);
        game.Host.RunFrames(1, 1.0 / 60.0);
    }

    public void LiftFinger()
    {
        game.Host.Input.LiftFinger(0);
        game.Host.RunFrames(1, 1.0 / 60.0);
    }

    public void PressKey(Key key)
    {
        game.Host.Input.Press(key);
        game.Host.RunFrames(1, 1.0 / 60.0);
        game.Host.Input.Release(key);
        game.Host.RunFrames(1, 1.0 / 60.0);
    }

    public void WaitUntil(
        Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string conditionText = "") =>
        game.WaitUntil(condition, 1.0 / 60.0, conditionText);

    /// <summary>
    /// Runs the game and the server's maps until a condition holds, much faster than in real time. Fights against guards aren't
    /// simulated.
    /// </summary>
    /// <param name="isWon">True to let the player win them.</param>
    /// <param name="frameMilliseconds">
    /// Server time per frame. By default, game and server are equally fast. After each step of a second or more, the server waits
    /// for the client, which would otherwise learn of an attack too late on a busy machine.
    /// </param>
    public void PlayMapUntil(
        Func<bool> condition, bool isWon = true, int frameMilliseconds = 17,
        [CallerArgumentExpression(nameof(condition))] string conditionText = "")
    {
        var fights = Local.Game.FleetFights;
        fights.PackageFolder = null;
        fights.FightResolver = (left, right) => new MapFightResult(
            (left.IsGuard == isWon ? left : right).Record.ships.ToDictionary(static ship => ship.entityId, static _ => 0));
        WaitUntil(() =>
        {
            if (frameMilliseconds < 1000 || !NetworkManager.Instance.IsWaitingNetMsg())
            {
                mapTime = Math.Max(mapTime, GameServer.Now) + frameMilliseconds;
                Local.Game.Tick(mapTime);
                Run("require('Core/Net').send('C2SGetTeamInfo')"); // the reply follows all messages of this step
            }

            return condition();
        }, conditionText);
    }

    public void Run(float seconds) => game.Host.RunFrames((int)(seconds * 60f), 1.0 / 60.0);

    /// <summary>Returns to the login and logs in again as the same player.</summary>
    /// <param name="condition">Condition to wait for after the login. Null waits for the lobby.</param>
    public void LogInAgain(Func<bool>? condition = null)
    {
        BackToLogin.EndSession(isLogout: false);
        WaitUntil(static () => !StartRig.IsInGame);
        game.Enter();
        WaitUntil(condition ?? (static () => IsShown(PanelIdEnum.Home)));
    }

    /// <summary>
    /// Silences the server after the next message with this protocol id, until the test sets <see cref="NetworkFaults.IsSilent"/>
    /// to false.
    /// </summary>
    public void SilenceServerAfter(int protoId)
    {
        Local.Game.FrameObserved += OnFrame;

        void OnFrame(ObservedFrame frame)
        {
            if (frame.ProtoId == protoId)
            {
                Local.Game.FrameObserved -= OnFrame;
                Local.Game.Faults.IsSilent = true;
            }
        }
    }

    /// <summary>Makes the server forget all sessions, as after a restart. The client then starts a new one.</summary>
    public void ClearServerSessions()
    {
        var isReconnected = false;
        LoginEvents.Reconnected.Listen(OnReconnected);
        Local.Game.RunUnderLock(Local.Game.Players.EndAllSessions);
        NetworkEvents.Disconnect.Raise();
        WaitUntil(() => isReconnected);
        LoginEvents.Reconnected.Listen(OnReconnected, isAdd: false);

        void OnReconnected() => isReconnected = true;
    }

    /// <inheritdoc cref="TestHost.TakeError"/>
    public bool TakeError(string messagePart) => game.Host.TakeError(messagePart);

    public void Dispose()
    {
        game.Dispose();
    }

    private static bool EvaluateBool(string expression)
    {
        Run($"Answer = {{ yes = require('Core/Panels').{expression} }}");
        return Global("Answer").Get<bool>("yes");
    }
}
