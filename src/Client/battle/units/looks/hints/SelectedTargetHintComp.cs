using FleetEngine;

namespace FleetClient;

/// <summary>Ring under a ship that selected ships attack. Hidden when none of them attacks it any more.</summary>
public sealed class SelectedTargetHintComp : ShipHint
{
    private readonly List<int> attackers = [];

    public SelectedTargetHintComp(Transform? parentTran, Spaceship ownerSP)
        : base(ownerSP, parentTran, ResDefine.RN_SelectedTargetHint) => Encircle();

    public void ShowOrHideST(bool isShow, int spEI)
    {
        attackers.Remove(spEI);
        if (isShow)
        {
            attackers.Add(spEI);
        }

        if (isShow || attackers.Count == 0)
        {
            SetActive(isShow);
        }
    }

    /// <summary>Shows or hides the ring, whether or not ships attack this one.</summary>
    public void ShowOrHideDragSPST(bool isShow) => SetActive(isShow);
}
