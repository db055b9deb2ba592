using vorpack;

namespace FleetClient;

/// <summary>Loads the scene that the player is in, one at a time, and tells how far it is.</summary>
public sealed class GameSceneManager : BaseManager<GameSceneManager>
{
    /// <summary>The name of the scene that was asked for last; "" before the first one.</summary>
    public string m_currSceneName { get; private set; } = "";

    /// <summary>The load of that scene, also when it is over.</summary>
    public Scene? m_sceneAssetRequest { get; private set; }

    public void Init() => m_isInit = true;

    /// <summary>Starts to load a scene by its project path, and gives the one before back.</summary>
    /// <exception cref="FileNotFoundException">There is no scene of this path.</exception>
    public Scene? LoadSceneAsync(string resPath, bool additive = false)
    {
        if (!m_isInit)
        {
            return null;
        }

        m_currSceneName = Path.GetFileNameWithoutExtension(resPath);
        m_sceneAssetRequest?.Release();
        m_sceneAssetRequest = null;
        return m_sceneAssetRequest = ResManager.Instance.LoadAsyncScene(resPath, null, additive);
    }

    public Scene? GetCurrSceneAssetRequest() => m_sceneAssetRequest;

    public string GetCurrSceneName() => m_currSceneName;

    /// <summary>
    /// 0 to 1. The scene between two others counts as the beginning of the next one, however far it is itself. A scene
    /// that is missing or could not be loaded never gets beyond 0.
    /// </summary>
    public float GetProgress() => m_sceneAssetRequest switch
    {
        _ when m_currSceneName == Define.Middle_001_Sce => 0f,
        null => m_currSceneName.Length == 0 ? 1f : 0f,
        { isDone: false } loading => MathF.Min(loading.progress, 1f),
        var done => done.error.Length == 0 ? 1f : 0f,
    };

    public override void Destroy()
    {
        m_sceneAssetRequest?.Release();
        (m_sceneAssetRequest, m_currSceneName, m_isInit) = (null, "", false);
    }
}
