using FleetEngine;

namespace FleetClient;

/// <summary>The ring under a ship that the player has selected.</summary>
public sealed class SPSelectedHintComp : ShipHint
{
    public SPSelectedHintComp(Transform? parentTran, Spaceship ownerSP)
        : base(ownerSP, parentTran, ResDefine.RN_BattleSPSelect) => Encircle();

    public void ShowOrHide(bool isShow) => SetActive(isShow);
}
