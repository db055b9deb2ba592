using FleetEngine;

namespace FleetClient;

/// <summary>The ring under a ship that selected ships fire at. It stays as long as one of them does.</summary>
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

    /// <summary>Whoever fires at it.</summary>
    public void ShowOrHideDragSPST(bool isShow) => SetActive(isShow);
}
