using FleetEngine;

namespace FleetClient;

/// <summary>Health bar of a fleet. Changes are animated.</summary>
public sealed class DFLifeComp
{
    private const float Seconds = 5f;

    private readonly DFleet m_ownerDF;
    private readonly ImageCus? m_imgHP;
    private Tween? m_fleetHpTween;

    public DFLifeComp(DFleet ownerFleet, UIReference? widgets, Color color)
    {
        (m_ownerDF, m_imgHP) = (ownerFleet, widgets.Find<ImageCus>("ImgHP"));
        m_imgHP?.Color = color;
        m_imgHP?.FillAmount = ownerFleet.GetHpPercent();
    }

    /// <summary>Animates the bar from its current value to the fleet's hit points.</summary>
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
