using vorpack;

namespace FleetClient;

/// <summary>Loads the current scene and reports its progress. Only one scene at a time.</summary>
public sealed class GameSceneManager : BaseManager<GameSceneManager>
{
    /// <summary>Name of the last requested scene; "" before the first request.</summary>
    public string m_currSceneName { get; private set; } = "";

    /// <summary>Load operation of the last requested scene, even after it has ended.</summary>
    public Scene? m_sceneAssetRequest { get; private set; }

    public void Init() => m_isInit = true;

    /// <summary>Loads a scene asynchronously by project path and releases the previous one.</summary>
    /// <exception cref="FileNotFoundException">The path doesn't exist in the content.</exception>
    public Scene? LoadSceneAsync(string scenePath, bool isAdditive = false)
    {
        if (!m_isInit)
        {
            return null;
        }

        m_currSceneName = Path.GetFileNameWithoutExtension(scenePath);
        m_sceneAssetRequest?.Release();
        m_sceneAssetRequest = null;
        return m_sceneAssetRequest = ResManager.Instance.LoadAsyncScene(scenePath, null, isAdditive);
    }

    public Scene? GetCurrSceneAssetRequest() => m_sceneAssetRequest;

    public string GetCurrSceneName() => m_currSceneName;

    /// <summary>
    /// Progress from 0 to 1. Always 0 for the intermediate scene that is loaded between two others, and for a scene that
    /// is missing or failed to load.
    /// </summary>
    public float GetProgress() => m_sceneAssetRequest switch
    {
        _ when m_currSceneName == Define.Middle_001_Sce => 0f,
        null => m_currSceneName.Length == 0 ? 1f : 0f,
        { isDone: false } loadingScene => MathF.Min(loadingScene.progress, 1f),
        var loadedScene => loadedScene.error.Length == 0 ? 1f : 0f,
    };

    public override void Destroy()
    {
        m_sceneAssetRequest?.Release();
        (m_sceneAssetRequest, m_currSceneName, m_isInit) = (null, "", false);
    }
}
