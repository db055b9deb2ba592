using FleetEngine;

namespace FleetClient;

/// <summary>
/// Camera of the Reprisal's big map. Reports the zoom step, 1 (near) or 2 (far). The farther away the camera is, the less it
/// can be moved.
/// </summary>
public sealed class PlayerOptReprisalCS : PlayerOptBaseCS
{
    private const float m_zoomDivide = 5000f;
    private const float BaseMaxRadius = 630f;

    public override void InitState(Transform? rootTran, Camera? camera)
    {
        (m_zoomDefualt, m_zoomMin, m_zoomMax) = (4000f, 4000f, 10000f);
        cameraQua = Maths.Euler(65f, 0f, 0f);
        base.InitState(rootTran, camera);
    }

    /// <summary>Switches off sky and post-processing, because the map has a background of its own.</summary>
    public override void SetCamera(Transform? rootTran, Camera? camera)
    {
        camera?.GetComponent<Skybox>()?.Enabled = false;
        camera?.GetComponent<PostProcessing>()?.Enabled = false;
        base.SetCamera(rootTran, camera);
    }

    protected override float MaxRadius()
    {
        var zoomFactor = m_zoomMax / CurZoom;
        return BaseMaxRadius * zoomFactor * zoomFactor;
    }

    protected override void OnCurZoomChange(float value)
    {
        var step = value <= m_zoomDivide ? 1 : 2;
        if (step != CurDivideStep)
        {
            CurDivideStep = step;
            MapEvents.ReprisalZoomStepChanged.Raise(step);
        }
    }
}
