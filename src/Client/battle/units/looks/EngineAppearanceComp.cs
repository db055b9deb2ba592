/*
 * Switches a ship's engine anchors between trails, thruster effect and smoke. The constructor
 * finds the anchors and creates one component for each effect, all sharing those anchors. Update
 * then feeds the speed to the trails, while a broken tail replaces them with smoke. Without the
 * anchor parent the three components stay null and the calls have no visible result.
 */
using FleetEngine;
using Orv;

namespace FleetClient;

/// <summary>Engine effects of a ship. Shows nothing if the model has no engine anchors.</summary>
public sealed class EngineAppearanceComp
{
    private const string AnchorParentName = "GO_2";

    private readonly Spaceship ownerSP;
    private readonly AppearanceNormalComp? engineTrails;
    private readonly AppearanceThrusterComp? thrusterEffect;
    private readonly AppearanceBrokenComp? engineSmoke;
    private float lastSpeed;

    public EngineAppearanceComp(Spaceship ownerSP)
    {
        this.ownerSP = ownerSP;
        if (TransformUtil.FindChildTran(ownerSP.RootTran, AnchorParentName) is not { } root)
        {
            return;
        }

        // Each direct child of the anchor parent is one engine.
        Transform[] anchors = [.. Enumerable.Range(0, root.ChildCount).Select(root.GetChild)];
        engineTrails = new AppearanceNormalComp(ownerSP, anchors);
        thrusterEffect = new AppearanceThrusterComp(ownerSP, anchors);
        engineSmoke = new AppearanceBrokenComp(ownerSP, anchors);
        if (Game.IsReplayMode)
        {
            // Update skips replays, so full power is set once here to show the trails.
            engineTrails.UpdatePower(1);
        }

        BattleEvents.PartBroken.Listen(OnPartBroken);
    }

    public void Update()
    {
        var speed = ownerSP.GetCurSpeed();
        // Unchanged speed is skipped, so trails hidden for another reason aren't re-evaluated each
        // frame.
        if (engineTrails is not null && speed != lastSpeed && !Game.IsReplayMode)
        {
            lastSpeed = speed;
            var maxSpeed = ownerSP.GetMaxSpeed();
            // Trails need a fraction above 0.05: speed 4 of 100 gives 0.04 and hides them, 6 gives
            // 0.06 and shows them. A maximum of 0 counts as standing still, which avoids a
            // division by zero.
            engineTrails.UpdatePower(maxSpeed > 0 ? speed / maxSpeed : 0);
        }
    }

    /// <summary>Shows the thruster effect instead of the engine trails.</summary>
    public void ShowOrHideThrusterEffect(bool isShow, string resName)
    {
        thrusterEffect?.ShowOrHide(isShow, resName);
        ShowOrHide(!isShow);
    }

    /// <summary>Shows or hides the engine trails. Retreating ships never show them.</summary>
    public void ShowOrHide(bool isShow)
    {
        // Hiding is let through in any state; only showing is blocked during a retreat.
        if (!isShow || !ownerSP.IsInState(SpaceshipStateIdEnum.Retreating))
        {
            engineTrails?.ShowOrHide(isShow);
        }
    }

    public void ShowOrHideEngineAppearance(bool isShow)
    {
        engineTrails?.ShowOrHide(isShow);
        thrusterEffect?.ShowOrHide(isShow);
        engineSmoke?.ShowOrHide(isShow);
    }

    /// <summary>Restores the effects when a retreat was interrupted.</summary>
    public void RestoreEffects()
    {
        // A ship whose back part is destroyed gets its smoke back instead of trails.
        if (ownerSP.IsSPPartDestroy(SpaceshipPartTypeEnum.Back))
        {
            engineSmoke?.ShowOrHide(true);
        }
        else
        {
            engineTrails?.RestoreTrails();
        }
    }

    public void Reset()
    {
        engineTrails?.Reset();
        thrusterEffect?.Reset();
        engineSmoke?.ShowOrHide(false);
    }

    public void Destroy()
    {
        // Null trails mean the constructor returned early, before it registered the listener.
        if (engineTrails is not null)
        {
            BattleEvents.PartBroken.Listen(OnPartBroken, isAdd: false);
            engineTrails.Destroy();
            thrusterEffect?.Destroy();
            engineSmoke?.Destroy();
        }
    }

    private void OnPartBroken(int entityId, SPHpTypeEnum part)
    {
        // The event carries the id of the ship concerned, so other ships' parts are filtered out.
        if (entityId == ownerSP.EntityId && part == SPHpTypeEnum.StructureHpTail)
        {
            engineTrails?.ShowOrHide(false);
            engineSmoke?.ShowOrHide(true);
        }
    }
}
