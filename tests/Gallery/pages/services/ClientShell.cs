using System.Collections;
using FleetEngine;
using Orv;
using Orv.Config;

namespace FleetClient.Gallery.Pages;

/// <summary>Starts as much of the client as its services need, and runs them frame by frame.</summary>
internal sealed class ClientShell : Component, IFrameUpdate
{
    /// <summary>Told when all services can be used.</summary>
    public event Action? Started;

    /// <summary>False when the content has not been built.</summary>
    public static bool HasContent => Directory.Exists(Path.Combine(Package, "Bundles"));

    /// <summary>Says on a page how to build the content that it lacks.</summary>
    public static void AskForContent(Component canvas) => UiKit.Text(
        canvas, "This page needs the sample game's content:\ndotnet run --project tools/ContentBuilder",
        anchor: TextAnchor.MiddleCenter).UiRect.Fill();

    private static string Package => EngineHost.Current.Services.Folders.Package;

    /// <summary>Has texts loaded anew in a language: "" for Chinese, "en" for English.</summary>
    public static void UseTexts(string language)
    {
        ConfigComponentSystem.Files = new FolderConfigFiles(Path.Combine(Package, ".."), language);
        LanguageManager.Instance.Destroy();
    }

    public void FrameUpdate()
    {
        AudioManager.Instance.Update();
        TimerManager.Instance.Update();
    }

    public void Stop()
    {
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
        StartRoutine(StartTheRest());
    }

    private IEnumerator StartTheRest()
    {
        yield return Wait.Until(() => ResManager.Instance.IsInit);
        Game.EventSystem.Add(typeof(Game).Assembly);
        var tables = Game.Scene.GetOrAddComponent<ConfigComponent>();
        UseTexts("");
        tables.LoadConfig(typeof(AudioCategory));
        tables.LoadConfig(typeof(Voice_CNCategory));
        tables.LoadConfig(typeof(Voice_ENCategory));
        GameSceneManager.Instance.Init();
        AudioManager.Instance.Init(Transform);
        AudioManager.Instance.InitPlayerSetting();
        Started?.Invoke();
    }
}
