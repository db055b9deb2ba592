using FleetEngine;

namespace FleetClient;

/// <summary>Ring under a ship that selected ships attack. Hidden when none of them attacks it any more.</summary>
public sealed class SelectedTargetHintComp : ShipHint
{
    private readonly List<int> attackerIds = [];

    public SelectedTargetHintComp(Transform? parentTran, Spaceship ownerSP)
        : base(ownerSP, parentTran, ResDefine.RN_SelectedTargetHint) => PlaceRingUnderShip();

    public void ShowOrHideST(bool isShow, int attackerId)
    {
        attackerIds.Remove(attackerId);
        if (isShow)
        {
            attackerIds.Add(attackerId);
        }

        if (isShow || attackerIds.Count == 0)
        {
            SetActive(isShow);
        }
    }

    /// <summary>Shows or hides the ring, whether or not ships attack this one.</summary>
    public void ShowOrHideDragSPST(bool isShow) => SetActive(isShow);
}
