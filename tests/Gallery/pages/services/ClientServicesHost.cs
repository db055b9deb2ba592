/*
 * Brings up the client's singletons in two stages. OnCreated initializes the basic managers and
 * starts a routine, which waits for ResManager, loads the config tables, starts the scene and
 * audio managers and then raises Started. FrameUpdate drives the managers that need a tick, and
 * Stop takes everything down again. The managers are shared by the whole process, so a host must
 * be stopped before another one starts.
 */
using System.Collections;
using FleetEngine;
using Orv;
using Orv.Config;

namespace FleetClient.Gallery.Pages;

/// <summary>Starts the client services that pages need, and updates them every frame.</summary>
internal sealed class ClientServicesHost : Component, IFrameUpdate
{
    /// <summary>Raised when all services are ready.</summary>
    public event Action? Started;

    /// <summary>True if the content has been built.</summary>
    public static bool HasContent => Directory.Exists(Path.Combine(PackageFolder, "Bundles"));

    /// <summary>Shows a message that explains how to build the content.</summary>
    public static void ShowMissingContent(Component canvas) => UiKit.Text(
        canvas, "This page needs the sample game's content:\ndotnet run --project tools/ContentBuilder",
        anchor: TextAnchor.MiddleCenter).UiRect.Fill();

    private static string PackageFolder => EngineHost.Current.Services.Folders.Package;

    /// <summary>Reloads all texts in a language: "" for Chinese, "en" for English.</summary>
    public static void LoadTexts(string language)
    {
        // The files must be switched before the language manager is dropped, so that its next use
        // reads the texts of the new language.
        ConfigComponentSystem.Files = new FolderConfigFiles(Path.Combine(PackageFolder, ".."), language);
        LanguageManager.Instance.Destroy();
    }

    public void FrameUpdate()
    {
        AudioManager.Instance.Update();
        TimerManager.Instance.Update();
    }

    public void Stop()
    {
        // Scene and audio managers were started last and go first. ResManager goes after the
        // managers that may still hold resources or timers.
        GameSceneManager.Instance.Destroy();
        AudioManager.Instance.Destroy();
        TimerManager.Instance.Destroy();
        TimerWraperPool.Instance.Destroy();
        EventManager.Instance.Destroy();
        ResManager.Instance.Destroy();
        LanguageManager.Instance.Destroy();
        FrameworkLoop.Stop();
        ConfigComponentSystem.Files = null;
    }

    protected override void OnCreated()
    {
        Player.Instance.Init();
        EventManager.Instance.Init();
        TimerWraperPool.Instance.Init();
        TimerManager.Instance.Init();
        ResManager.Instance.Init();
        StartRoutine(FinishStartup());
    }

    private IEnumerator FinishStartup()
    {
        // The rest of the startup needs loaded resources, and ResManager gets ready over several
        // frames, so this can't be done in OnCreated.
        yield return Wait.Until(() => ResManager.Instance.IsInit);
        Game.EventSystem.Add(typeof(Game).Assembly);
        var tables = Game.Scene.GetOrAddComponent<ConfigComponent>();
        // Also sets the file source that LoadConfig reads from. It is null before the first start
        // and after Stop, so this must precede the tables.
        LoadTexts("");
        tables.LoadConfig(typeof(AudioCategory));
        tables.LoadConfig(typeof(Voice_CNCategory));
        tables.LoadConfig(typeof(Voice_ENCategory));
        GameSceneManager.Instance.Init();
        AudioManager.Instance.Init(Transform);
        AudioManager.Instance.InitPlayerSetting();
        // Raised last, so that handlers can use the tables, scenes and audio at once.
        Started?.Invoke();
    }
}
