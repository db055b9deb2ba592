using FleetEngine;
using Orv;
using vorpack;

namespace FleetClient.LocalServer;

/// <summary>
/// All tables that battles read, out of the built content, without the lobby around them. The engine needs
/// <see cref="ServicesFor"/>.
/// </summary>
public static class BattleTables
{
    /// <summary>What the names in them come in, see <see cref="Versions.Language"/>. For the whole process.</summary>
    public static string Language { get; set; } = "";

    /// <param name="package">The folder that ships with the application, such as out/content/app.</param>
    public static EngineServices ServicesFor(Folders folders, string package) => new()
    {
        Folders = folders with { Package = package },
        FirstScene = null,
        StartHooks = [Define.NameLayers, BundleLibrary.Start, static () => Versions.Language = Language],
    };

    /// <summary>Reads them. To be closed by <see cref="Close"/>, before the engine.</summary>
    /// <param name="roleId">Who plays.</param>
    /// <param name="until">Runs frames until something has come.</param>
    public static void Open(long roleId, Action<Func<bool>> until)
    {
        // Texts may have been looked for before there were any.
        LanguageManager.Instance.Destroy();
        ResManager.Instance.Init();
        until(static () => ResManager.Instance.IsInit);
        Orv.Game.EventSystem.Add(typeof(Orv.Game).Assembly);
        Read(roleId);
    }

    /// <summary>
    /// The same with the framework that the battle world stands on, which the caller runs in his frames and stops.
    /// </summary>
    public static void OpenWithWorld(long roleId, Action<Func<bool>> until)
    {
        LanguageManager.Instance.Destroy();
        ResManager.Instance.Init();
        until(static () => ResManager.Instance.IsInit);
        FrameworkLoop.Start();
        until(static () => Orv.Game.Scene.GetComponent<ZoneSceneManagerComponent>() is not null);
        Read(roleId);
    }

    public static void Close()
    {
        CSharpCallLuaPort.Instance.Destroy();
        LuaManager.Instance.Destroy();
        Orv.Game.Close();
        LanguageManager.Instance.Destroy();
        ResManager.Instance.Destroy();
    }

    /// <summary>The rows themselves, for those who run the engine's frames; the framework has to stand.</summary>
    public static void Read(long roleId)
    {
        var tables = Orv.Game.Scene.GetOrAddComponent<ConfigComponent>()!;
        foreach (var table in ConfigSchedule.BeforeStart.Concat(ConfigSchedule.AfterStart).Concat(ConfigSchedule.ForBattle))
        {
            tables.LoadConfig(table);
        }

        UIEventComponentSystem.MakeEmptyRoot();
        LuaManager.Instance.Init(isForClearUselessRes: true);
        SetRole(roleId);
        CSharpCallLuaPort.Instance.Init();
    }

    /// <summary>Whose eyes the next battle is seen through.</summary>
    public static void SetRole(long roleId) =>
        LuaManager.Instance.GetFromGlobal<ScriptTable>(nameof(CSharpCallLuaPort))!.Set("roleId", roleId);
}
