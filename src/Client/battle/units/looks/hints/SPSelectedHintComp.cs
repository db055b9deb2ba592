/*
 * Shows a ring that is sized and placed once, at creation, and afterwards just switched on or off.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Ring under a selected ship.</summary>
public sealed class SPSelectedHintComp : ShipHint
{
    public SPSelectedHintComp(Transform? parentTran, Spaceship ownerSP)
        : base(ownerSP, parentTran, ResDefine.RN_BattleSPSelect) => PlaceRingUnderShip();

    public void ShowOrHide(bool isShow) => SetActive(isShow);
}
