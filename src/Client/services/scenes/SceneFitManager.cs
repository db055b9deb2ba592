using FleetEngine;

namespace FleetClient;

/// <summary>Provides the size of the UI canvas in UI units, for positions on panels and the HUD.</summary>
public sealed class SceneFitManager : BaseManager<SceneFitManager>
{
    private readonly int deviceWidth = App.ScreenWidth;
    private readonly int deviceHeight = App.ScreenHeight;
    private SceneObject? uiRoot;
    private CanvasScaler? canvasScaler;

    public float m_realWidth { get; private set; }

    public float m_realHeight { get; private set; }

    public float RealWidth => m_realWidth;

    public float RealHeight => m_realHeight;

    public void Init()
    {
        uiRoot = SceneObject.Find("UIRoot");
        canvasScaler = uiRoot?.GetComponent<CanvasScaler>();
        CalRealScreen();
        m_isInit = true;
    }

    /// <summary>Measures the canvas every frame, because the window can be resized at any time.</summary>
    public override void Update() => CalRealScreen();

    public void CalRealScreen()
    {
        if (EngineObject.Exists(uiRoot))
        {
            (m_realWidth, m_realHeight) = (UiRect.Of(uiRoot).Width, UiRect.Of(uiRoot).Height);
        }
    }

    /// <summary>Scales the UI by screen height on screens less than twice as wide as high, otherwise by width.</summary>
    public void SetMatchWidthOrHeight()
    {
        if (EngineObject.Exists(canvasScaler))
        {
            canvasScaler.MatchWidthOrHeight = deviceWidth / deviceHeight < 2 ? 1f : 0f;
        }
    }

    public override void Destroy() => (uiRoot, canvasScaler) = (null, null);
}
