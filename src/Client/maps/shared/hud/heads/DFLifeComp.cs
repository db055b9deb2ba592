using FleetEngine;

namespace FleetClient;

/// <summary>The points of a fleet, as a bar that follows them slowly.</summary>
public sealed class DFLifeComp
{
    private const float Seconds = 5f;

    private readonly DFleet m_ownerDF;
    private readonly ImageCus? m_imgHP;
    private Tween? m_fleetHpTween;

    public DFLifeComp(DFleet ownerDF, UIReference? widgets, Color color)
    {
        (m_ownerDF, m_imgHP) = (ownerDF, widgets.Need<ImageCus>("ImgHP"));
        m_imgHP?.Color = color;
        m_imgHP?.FillAmount = ownerDF.GetHpPercent();
    }

    /// <summary>Goes to the present points from wherever the bar stands.</summary>
    public void PlayFleetHpTween()
    {
        if (m_imgHP is { Owner.ActiveInHierarchy: true })
        {
            m_fleetHpTween?.Kill();
            m_fleetHpTween = m_imgHP.FillTo(m_ownerDF.GetHpPercent(), Seconds);
        }
    }

    public void Destroy() => m_fleetHpTween?.Kill();
}
