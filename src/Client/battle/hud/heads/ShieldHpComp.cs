/*
 * Controls the fill and visibility of a shield bar, re-reading both from the ship when an event
 * names it. ShieldOpened runs InitShield, which sets the visibility first and then the fill;
 * AttributesChanged and the damage handlers of HeadMsgItem go straight to UpdateImgLifeFillAmount.
 * Destroy has to be called to end the subscriptions.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Shield bar of a ship. Visible while the shield is active.</summary>
public sealed class ShieldHpComp
{
    private readonly Spaceship ownerSP;
    private readonly SceneObject? root;
    private readonly ImageCus? imgShield;

    public ShieldHpComp(Spaceship ownerSP, UiRect? rootTran)
    {
        (this.ownerSP, root) = (ownerSP, rootTran?.Owner);
        imgShield = rootTran?.Transform.Find("ImgLife")?.GetComponent<ImageCus>();
        AddOrRemoveListeners(isAdd: true);
        InitShield();
    }

    public void InitShield()
    {
        ShowOrHide(!LifeComp.HasBossBar(ownerSP) && ownerSP.IsOpenningShield());
        UpdateImgLifeFillAmount();
    }

    public void UpdateImgLifeFillAmount()
    {
        // With the shield closed, the fill stays as it was and InitShield alone decides the
        // visibility.
        if (imgShield is null || !ownerSP.IsOpenningShield())
        {
            return;
        }

        var fraction = ownerSP.GetHpPercent(SPHpTypeEnum.Shield);
        // Visibility is touched only when the value changes: a drop from 0.2 to 0 hides the bar,
        // and a later rise shows it again unless the ship has a boss bar.
        if (fraction != imgShield.FillAmount)
        {
            ShowOrHide(fraction > 0 && !LifeComp.HasBossBar(ownerSP));
            imgShield.FillAmount = fraction;
        }
    }

    public void ShowOrHide(bool b) => root?.Active = b;

    public void Destroy() => AddOrRemoveListeners(isAdd: false);

    private void AddOrRemoveListeners(bool isAdd)
    {
        BattleEvents.ShieldOpened.Listen(OnBattleShieldOpenOrClose, isAdd);
        BattleEvents.AttributesChanged.Listen(OnBattleSPAttributeChange, isAdd);
    }

    private void OnBattleShieldOpenOrClose(int entityId, bool isShieldOpen)
    {
        if (entityId == ownerSP.EntityId)
        {
            InitShield();
        }
    }

    private void OnBattleSPAttributeChange(int entityId)
    {
        if (entityId == ownerSP.EntityId)
        {
            UpdateImgLifeFillAmount();
        }
    }
}
