using FleetEngine;
using Orv;

namespace FleetClient;

/// <summary>Engine effects of a ship. Shows nothing if the model has no engine anchors.</summary>
public sealed class EngineAppearanceComp
{
    private const string Anchors = "GO_2";

    private readonly Spaceship ownerSP;
    private readonly AppearanceNormalComp? normal;
    private readonly AppearanceThrusterComp? thruster;
    private readonly AppearanceBrokenComp? broken;
    private float lastCurSpeed;

    public EngineAppearanceComp(Spaceship ownerSP)
    {
        this.ownerSP = ownerSP;
        if (TransformUtil.FindChildTran(ownerSP.RootTran, Anchors) is not { } root)
        {
            return;
        }

        Transform[] anchors = [.. Enumerable.Range(0, root.ChildCount).Select(root.GetChild)];
        normal = new AppearanceNormalComp(ownerSP, anchors);
        thruster = new AppearanceThrusterComp(ownerSP, anchors);
        broken = new AppearanceBrokenComp(ownerSP, anchors);
        if (Game.IsReplayMode)
        {
            normal.UpdatePower(1);
        }

        BattleEvents.PartBroken.Listen(OnPartBroken);
    }

    public void Update()
    {
        var speed = ownerSP.GetCurSpeed();
        if (normal is not null && speed != lastCurSpeed && !Game.IsReplayMode)
        {
            lastCurSpeed = speed;
            var most = ownerSP.GetMaxSpeed();
            normal.UpdatePower(most > 0 ? speed / most : 0);
        }
    }

    /// <summary>Shows the thruster effect instead of the engine trails.</summary>
    public void ShowOrHideThrusterEffect(bool isShow, string resName)
    {
        thruster?.ShowOrHide(isShow, resName);
        ShowOrHide(!isShow);
    }

    /// <summary>Shows or hides the engine trails. Retreating ships never show them.</summary>
    public void ShowOrHide(bool isShow)
    {
        if (!isShow || !ownerSP.IsInState(SpaceshipStateIdEnum.Retreating))
        {
            normal?.ShowOrHide(isShow);
        }
    }

    public void ShowOrHideEngineAppearance(bool isShow)
    {
        normal?.ShowOrHide(isShow);
        thruster?.ShowOrHide(isShow);
        broken?.ShowOrHide(isShow);
    }

    /// <summary>Restores the effects when a retreat was interrupted.</summary>
    public void Recover()
    {
        if (ownerSP.IsSPPartDestroy(SpaceshipPartTypeEnum.Back))
        {
            broken?.ShowOrHide(true);
        }
        else
        {
            normal?.Recover();
        }
    }

    public void Reset()
    {
        normal?.Reset();
        thruster?.Reset();
        broken?.ShowOrHide(false);
    }

    public void Destroy()
    {
        if (normal is not null)
        {
            BattleEvents.PartBroken.Listen(OnPartBroken, isAdd: false);
            normal.Destroy();
            thruster?.Destroy();
            broken?.Destroy();
        }
    }

    private void OnPartBroken(int entityId, SPHpTypeEnum part)
    {
        if (entityId == ownerSP.EntityId && part == SPHpTypeEnum.StructureHpTail)
        {
            normal?.ShowOrHide(false);
            broken?.ShowOrHide(true);
        }
    }
}
