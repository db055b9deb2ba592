using FleetEngine;

namespace FleetClient;

/// <summary>The camera over a legion's big map. It tells how much of the map is shown: 1 is near, 3 is all of it.</summary>
public abstract class PlayerOptLECS : PlayerOptBaseCS
{
    /// <summary>How far away each step ends.</summary>
    protected abstract (float Low, float High) ZoomDivides { get; }

    public override void InitState(Transform? rootTran, Camera? camera)
    {
        (m_zoomOutMinOffset, m_zoomOutMaxOffset, m_leastGain) = (10f, 20f, 0f);
        cameraQua = Maths.Euler(60f, 0f, 0f);
        base.InitState(rootTran, camera);
    }

    protected override void OnCurZoomChange(float value)
    {
        var step = value <= ZoomDivides.Low ? 1 : value <= ZoomDivides.High ? 2 : 3;
        if (step != CurDivideStep)
        {
            CurDivideStep = step;
            MapEvents.LegionZoomStepChanged.Raise(step);
        }
    }
}
