using FleetEngine;

namespace FleetClient;

/// <summary>
/// Knows the size of the UI in its own units, which is what positions on panels and the HUD are given in.
/// </summary>
public sealed class SceneFitManager : BaseManager<SceneFitManager>
{
    private readonly int m_deviceWidth = App.ScreenWidth;
    private readonly int m_deviceHeight = App.ScreenHeight;
    private SceneObject? m_uiRoot;
    private CanvasScaler? m_CanvasScaler;

    public float m_realWidth { get; private set; }

    public float m_realHeight { get; private set; }

    public float RealWidth => m_realWidth;

    public float RealHeight => m_realHeight;

    public void Init()
    {
        m_uiRoot = SceneObject.Find("UIRoot");
        m_CanvasScaler = m_uiRoot?.GetComponent<CanvasScaler>();
        CalRealScreen();
        m_isInit = true;
    }

    /// <summary>Takes the size anew, after the window changed its own.</summary>
    public void CalRealScreen()
    {
        if (EngineObject.Exists(m_uiRoot))
        {
            (m_realWidth, m_realHeight) = (UiRect.Of(m_uiRoot).Width, UiRect.Of(m_uiRoot).Height);
        }
    }

    /// <summary>
    /// Keeps the design's height on screens less than twice as wide as high, its width on all others.
    /// </summary>
    public void SetMatchWidthOrHeight()
    {
        if (EngineObject.Exists(m_CanvasScaler))
        {
            m_CanvasScaler.MatchWidthOrHeight = m_deviceWidth / m_deviceHeight < 2 ? 1f : 0f;
        }
    }

    public override void Destroy() => (m_uiRoot, m_CanvasScaler) = (null, null);
}
