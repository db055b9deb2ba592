using FleetEngine;
using Orv;
using Orv.Config;

namespace FleetClient.Gallery.Pages;

/// <summary>Starts as much of the client as its services need, and runs them frame by frame.</summary>
internal sealed class ClientShell : Component, IFrameUpdate
{
    private static string Bundles => Path.Combine(EngineHost.Current.Services.Folders.Package, "Bundles");

    /// <summary>Null when the content has not been built.</summary>
    public static ClientShell? Start(SceneObject root)
    {
        if (!Directory.Exists(Bundles))
        {
            return null;
        }

        Define.NameLayers();
        AssetLibrary.Open(Bundles);
        Game.EventSystem.Add(typeof(Game).Assembly);
        var tables = Game.Scene.GetOrAddComponent<ConfigComponent>();
        UseTexts("");
        tables.LoadConfig(typeof(AudioCategory));
        tables.LoadConfig(typeof(Voice_CNCategory));
        tables.LoadConfig(typeof(Voice_ENCategory));

        Player.Instance.Init();
        EventManager.Instance.Init();
        TimerWraperPool.Instance.Init();
        TimerManager.Instance.Init();
        GameSceneManager.Instance.Init();
        AudioManager.Instance.Init(root.Transform);
        AudioManager.Instance.InitPlayerSetting();
        return root.AddComponent<ClientShell>();
    }

    /// <summary>Has texts loaded anew in a language: "" for Chinese, "en" for English.</summary>
    public static void UseTexts(string language)
    {
        ConfigComponentSystem.Files = new FolderConfigFiles(Path.Combine(Bundles, "..", ".."), language);
        LanguageManager.Instance.Destroy();
    }

    public void FrameUpdate()
    {
        AudioManager.Instance.Update();
        TimerManager.Instance.Update();
    }

    public void Stop()
    {
        if (GameSceneManager.Instance.m_sceneAssetRequest is { isDone: true })
        {
            Scenes.UnloadAsync(GameSceneManager.Instance.GetCurrSceneName());
        }

        GameSceneManager.Instance.Destroy();
        AudioManager.Instance.Destroy();
        TimerManager.Instance.Destroy();
        TimerWraperPool.Instance.Destroy();
        EventManager.Instance.Destroy();
        LanguageManager.Instance.Destroy();
        FrameworkLoop.Stop();
        ConfigComponentSystem.Files = null;
    }
}
