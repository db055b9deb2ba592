/*
 * Creates the three aiming indicators of a ship under a shared root and keeps them in place.
 * Callers show, hide and colour them directly through the properties.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Aiming indicators for a ship's device: range, target and firing line.</summary>
public sealed class SkillTriggerHintComp
{
    private readonly Spaceship ownerSP;
    private readonly SceneObject rootGO;

    public SkillTriggerHintComp(Spaceship ownerSP)
    {
        this.ownerSP = ownerSP;
        rootGO = new SceneObject($"SkillTriggerHint_SPEI({ownerSP.EntityId})");
        SkillTriggerHintManager.Instance.AddChild(rootGO.Transform);
        Range = new STHRange(ownerSP, rootGO.Transform);
        Pointer = new STHPointer(ownerSP, rootGO.Transform);
        Line = new STHLine(ownerSP, rootGO.Transform);
    }

    public STHRange Range { get; }

    public STHPointer Pointer { get; }

    public STHLine Line { get; }

    public void Update()
    {
        // Range and line depend on the ship alone. The pointer also needs a target position, so
        // its user moves it through UpdateShow.
        Range.Update(ownerSP.Position);
        Line.UpdateForward();
    }

    public void Destroy()
    {
        Range.Destroy();
        Pointer.Destroy();
        Line.Destroy();
        EngineObject.Destroy(rootGO);
    }
}
