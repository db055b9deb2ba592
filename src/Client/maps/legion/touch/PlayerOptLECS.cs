using FleetEngine;

namespace FleetClient;

/// <summary>Camera of a legion's big map. Reports the zoom step, from 1 (near) to 3 (whole map).</summary>
public abstract class PlayerOptLECS : PlayerOptBaseCS
{
    /// <summary>Camera distances at which zoom steps 1 and 2 end.</summary>
    protected abstract (float Low, float High) ZoomStepLimits { get; }

    public override void InitState(Transform? rootTran, Camera? camera)
    {
        (m_zoomOutMinOffset, m_zoomOutMaxOffset, m_minDragFactor) = (10f, 20f, 0f);
        cameraQua = Maths.Euler(60f, 0f, 0f);
        base.InitState(rootTran, camera);
    }

    protected override void OnCurZoomChange(float value)
    {
        var step = value <= ZoomStepLimits.Low ? 1 : value <= ZoomStepLimits.High ? 2 : 3;
        if (step != CurDivideStep)
        {
            CurDivideStep = step;
            MapEvents.LegionZoomStepChanged.Raise(step);
        }
    }
}
