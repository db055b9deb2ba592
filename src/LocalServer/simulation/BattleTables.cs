using FleetEngine;
using Orv;
using vorpack;

namespace FleetClient.LocalServer;

/// <summary>
/// Loads all tables that battles need from the built content, without starting the lobby. The engine must be created with
/// <see cref="CreateServices"/>.
/// </summary>
public static class BattleTables
{
    /// <summary>
    /// Language of names in the tables; see <see cref="Versions.Language"/>. Applies to the whole process.
    /// </summary>
    public static string Language { get; set; } = "";

    /// <param name="packageFolder">Application folder with the content, such as out/content/app.</param>
    public static EngineServices CreateServices(Folders folders, string packageFolder) => new()
    {
        Folders = folders with { Package = packageFolder },
        FirstScene = null,
        StartHooks = [Define.RegisterAllLayers, BundleLibrary.Start, static () => Versions.Language = Language],
    };

    /// <summary>Loads the tables. Call <see cref="Close"/> before the engine is disposed.</summary>
    /// <param name="roleId">Role id of the player.</param>
    /// <param name="waitUntil">Runs frames until a condition is true.</param>
    public static void Open(long roleId, Action<Func<bool>> waitUntil)
    {
        // Clear texts that were cached before the tables were loaded.
        LanguageManager.Instance.Destroy();
        ResManager.Instance.Init();
        waitUntil(static () => ResManager.Instance.IsInit);
        Orv.Game.EventSystem.Add(typeof(Orv.Game).Assembly);
        Read(roleId);
    }

    /// <summary>
    /// Like <see cref="Open"/>, but also starts the framework for the battle world. The caller must update and stop it.
    /// </summary>
    public static void OpenWithWorld(long roleId, Action<Func<bool>> waitUntil)
    {
        LanguageManager.Instance.Destroy();
        ResManager.Instance.Init();
        waitUntil(static () => ResManager.Instance.IsInit);
        FrameworkLoop.Start();
        waitUntil(static () => Orv.Game.Scene.GetComponent<ZoneSceneManagerComponent>() is not null);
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

    /// <summary>Loads only the tables. The framework must already be running; the caller runs the engine's frames.</summary>
    public static void Read(long roleId)
    {
        var tables = Orv.Game.Scene.GetOrAddComponent<ConfigComponent>()!;
        foreach (var table in PreloadedTables.StartupTables
            .Concat(PreloadedTables.BackgroundTables).Concat(PreloadedTables.BattleTables))
        {
            tables.LoadConfig(table);
        }

        UIEventComponentSystem.CreateEmptyRoot();
        LuaManager.Instance.Init(isForClearUselessRes: true);
        SetRoleId(roleId);
        CSharpCallLuaPort.Instance.Init();
    }

    /// <summary>Sets the player from whose view the next battle is shown.</summary>
    public static void SetRoleId(long roleId) =>
        LuaManager.Instance.GetFromGlobal<ScriptTable>(nameof(CSharpCallLuaPort))!.Set("roleId", roleId);
}
