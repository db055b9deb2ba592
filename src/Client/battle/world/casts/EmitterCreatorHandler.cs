using Orv.EventType;

namespace Orv;

/// <summary>Makes emitters. They and their mouths are there when the call that asked for them returns.</summary>
public sealed class EmitterCreatorHandler : AEvent<CreateEmitter>
{
    protected override void Run(CreateEmitter a)
    {
        if (a.owner?.DomainScene() is not { } scene)
        {
            return;
        }

        var unit = UnitFactory.CreateEmitter(scene, a);
        if (a.isRelay && !unit.IsDisposed)
        {
            unit.Position = a.originPos;
            unit.Rotation = a.originRot;
            unit.Forward = a.originForward;
        }
    }
}
