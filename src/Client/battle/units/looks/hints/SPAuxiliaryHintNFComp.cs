/*
 * Groups the jump gate, the click marker and the destination marker of one ship under a root
 * object of its own. The root hangs below SPAuxiliaryHintNFManager instead of the ship, so the
 * ship's movement doesn't carry it along.
 */
using System.Numerics;
using FleetEngine;
using Orv;

namespace FleetClient;

/// <summary>Indicators of a ship that don't move with it.</summary>
public sealed class SPAuxiliaryHintNFComp
{
    private readonly SceneObject rootGO;
    private readonly JumpDoorComp jumpDoorComp;
    private readonly ClickEffectComp clickEffectComp;
    private readonly SPMoveToSpecifiedPosHintComp? moveHintComp;

    public SPAuxiliaryHintNFComp(Spaceship ownerSP)
    {
        rootGO = new SceneObject($"SPAuxiliaryHintNF_SPEI({ownerSP.EntityId})");
        SPAuxiliaryHintNFManager.Instance.AddChild(rootGO.Transform);
        jumpDoorComp = new JumpDoorComp(ownerSP, rootGO.Transform);
        clickEffectComp = new ClickEffectComp(ownerSP, rootGO.Transform);
        // Replays get no destination marker, hence the null checks in Update and Destroy.
        if (!Game.IsReplayMode)
        {
            moveHintComp = new SPMoveToSpecifiedPosHintComp(ownerSP, rootGO.Transform);
        }
    }

    public void Update() => moveHintComp?.Update();

    public void ShowOrHideJumpDoor(bool isShow) => jumpDoorComp.ShowOrHide(isShow);

    public void PlayClickEffect(Vector3 pos) => clickEffectComp.Play(pos);

    public void Destroy()
    {
        // The indicators go before their root, so that each can release what it holds, such as the
        // gate's timer.
        jumpDoorComp.Destroy();
        clickEffectComp.Destroy();
        moveHintComp?.Destroy();
        EngineObject.Destroy(rootGO);
    }
}
