using FleetEngine;

namespace FleetClient;

/// <summary>Base class of indicators for a ship. Shows nothing if the template is missing.</summary>
public abstract class ShipHint
{
    protected ShipHint(Spaceship ownerSP, Transform? parentTran, string resName)
    {
        OwnerSP = ownerSP;
        RootGO = BattleResManager.Instance.GetResGOInstanceByRN(
            resName, ResPathTypeEnum.BattleMisc, !ownerSP.IsOwnSide());
        RootTran?.SetParentAndReset(parentTran);
        RootGO?.Active = false;
    }

    public bool IsShow => EngineObject.Exists(RootGO) && RootGO.Active;

    protected Spaceship OwnerSP { get; }

    protected SceneObject? RootGO { get; private set; }

    protected Transform? RootTran => RootGO?.Transform;

    public virtual void Destroy()
    {
        EngineObject.Destroy(RootGO);
        RootGO = null;
    }

    /// <summary>Returns true if the visibility has changed.</summary>
    protected bool SetActive(bool isShow)
    {
        if (!EngineObject.Exists(RootGO) || RootGO.Active == isShow)
        {
            return false;
        }

        RootGO.Active = isShow;
        return true;
    }

    /// <summary>Places a ring under the ship and fits its size to the ship.</summary>
    protected void PlaceRingUnderShip()
    {
        RootTran?.LocalPosition = OwnerSP.GetBottomPos() * BattleDefine.BFSCParam;
        RootTran?.LocalScale = new((OwnerSP.GetHorizontalMax() + OwnerSP.GetBoundHeight())
            * BattleDefine.SPSelectedEffectScaleFactor * BattleDefine.BFSCParam);
    }
}
