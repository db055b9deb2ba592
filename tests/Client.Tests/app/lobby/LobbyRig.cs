using System.Numerics;
using System.Text;
using FleetClient.LocalServer;
using FleetClient.Tests.Boot;
using FleetEngine;
using Orv.Config;

namespace FleetClient.Tests.Lobby;

/// <summary>The whole game with a player who has just logged in, so that the content's own lobby runs.</summary>
internal sealed class LobbyRig : IDisposable
{
    private readonly StartRig game;

    /// <param name="language">What the player reads.</param>
    public LobbyRig(int language = PlayersLanguage.Chinese)
    {
        game = new StartRig(language: language);
        Rig.Start(this, () =>
        {
            game.LogIn();
            Until(static () => IsShown(PanelIdEnum.Home));
        });
    }

    public LocalServices Local => game.Local;

    public HeadlessInput Input => game.Host.Input;

    /// <summary>Panels that scripts draw. Those of battles and maps need a scene, and are opened by the client alone.</summary>
    public static IEnumerable<int> Panels => UIManageCategory.Instance!.GetAll().Values
        .Select(static row => row.panelId).Where(static id =>
            (PanelIdEnum)id is not (PanelIdEnum.Battle or PanelIdEnum.DungeonMain
                or PanelIdEnum.LegionDungeonMain or PanelIdEnum.LegionDungeonGVGMain) && Ask($"has({id})"));

    public static bool IsShown(int panelId) =>
        UIManagerBase.Instance.GetPanelCtrl(panelId) is { IsActve: true, UIState: UIState.Show };

    public static bool IsShown(PanelIdEnum panel) => IsShown((int)panel);

    public static T Find<T>(PanelIdEnum panel, string name) where T : class =>
        UIManagerBase.Instance.GetPanelCtrl((int)panel)!.RootTran.FindDeep(name)!.GetComponent<T>()!;

    /// <summary>Runs a piece of script among those of the lobby.</summary>
    public static void Run(string script) =>
        LuaManager.Instance.MyLuaEnv!.Run(Encoding.UTF8.GetBytes(script), "=test");

    public static ScriptTable Global(string name) => LuaManager.Instance.GetFromGlobal<ScriptTable>(name)!;

    /// <summary>Puts the finger down, or moves it, for a frame.</summary>
    public void Touch(Vector2 place)
    {
        game.Host.Input.Touch(0, place.X, place.Y);
        game.Host.RunFrames(1, 1.0 / 60.0);
    }

    public void Lift()
    {
        game.Host.Input.Lift(0);
        game.Host.RunFrames(1, 1.0 / 60.0);
    }

    public void Until(Func<bool> condition) => game.Until(condition, 1.0 / 60.0);

    public void Run(float seconds) => game.Host.RunFrames((int)(seconds * 60f), 1.0 / 60.0);

    /// <summary>Ends the session and begins one as the same player, whom the login panel knows by now.</summary>
    /// <param name="isIn">When the player is where he should be; none for the lobby.</param>
    public void LogInAgain(Func<bool>? isIn = null)
    {
        BackToLogin.Go(isLogout: false);
        Until(static () => !StartRig.IsInGame);
        game.Enter();
        Until(isIn ?? (static () => IsShown(PanelIdEnum.Home)));
    }

    /// <inheritdoc cref="TestHost.TakeError"/>
    public bool TakeError(string part) => game.Host.TakeError(part);

    public void Dispose()
    {
        game.Dispose();
    }

    private static bool Ask(string question)
    {
        Run($"Answer = {{ yes = require('Core/Panels').{question} }}");
        return Global("Answer").Get<bool>("yes");
    }
}
