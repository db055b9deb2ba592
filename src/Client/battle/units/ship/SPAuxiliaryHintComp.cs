using FleetEngine;

namespace FleetClient;

/// <summary>What is shown around a ship without being a part of it, so that it may stay when the ship is hidden.</summary>
public sealed class SPAuxiliaryHintComp
{
    private readonly Spaceship ownerSP;
    private readonly SPExplosionComp explosionComp;
    private SceneObject? rootGO;

    public SPAuxiliaryHintComp(Spaceship ownerSP)
    {
        this.ownerSP = ownerSP;
        rootGO = new SceneObject($"SPAuxiliaryHint_SPEI({ownerSP.EntityId})");
        explosionComp = new SPExplosionComp(rootGO.Transform, ownerSP);
    }

    public void Explosion()
    {
        if (rootGO is not null)
        {
            rootGO.Transform.Position = ownerSP.Position;
            rootGO.Transform.Rotation = ownerSP.Rotation;
            explosionComp.Explosion();
        }
    }

    public void Reset() => explosionComp.Reset();

    public void Destroy()
    {
        explosionComp.Destroy();
        EngineObject.Destroy(rootGO);
        rootGO = null;
    }
}
