using Orv.EventType;

namespace Orv;

/// <summary>
/// Creates an emitter on <see cref="CreateEmitter"/>. Emitter and mouths exist when the event has been published.
/// </summary>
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
