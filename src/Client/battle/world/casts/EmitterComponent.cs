using Orv.EventType;

namespace Orv;

/// <summary>
/// Emitter: fires one attack of a skill through its mouths, and ends with the last of them.
/// <see cref="EmitterComponentSystem"/> contains its functions.
/// </summary>
public sealed class EmitterComponent : Entity, IAwake, IFixedUpdate, IDestroy
{
    /// <summary>Settings of the emitter, shared by all emitters of this type. Null after the end.</summary>
    public EmitterData? EmitterData { get; set; }

    /// <summary>Parameters with which the emitter was created.</summary>
    public CreateEmitter Order { get; set; }

    public List<Unit> Mouths { get; } = [];

    /// <summary>Number of mouths that have ended.</summary>
    public int CurEndEmitterCount { get; set; }

    /// <summary>Id of the cast to which the emitter belongs.</summary>
    public int SkillIndex => Order.skillIndex;

    public int SkillId => Order.skillId;

    public int DeviceId => Order.deviceId;

    /// <summary>Total number of bullets that the emitter fires.</summary>
    public int TotalBulletCount { get; set; }

    /// <summary>1 for normal and 2 for tactical devices; 0 without a device.</summary>
    public int DeviceType { get; set; }

    /// <summary>True if its mouths must not fire any more.</summary>
    public bool Interrupted { get; set; }

    /// <summary>Token for the emitter's tasks. Cancelled when the emitter ends, and null from then on.</summary>
    public OrvCancellationToken? CancellationToken { get; set; }

    public bool HasEnded => CancellationToken is null;
}

public sealed class EmitterComponentAwakeSystem : AwakeSystem<EmitterComponent>
{
    protected override void Awake(EmitterComponent self)
    {
        self.Mouths.Clear();
        (self.EmitterData, self.Order, self.CancellationToken, self.Interrupted) = (null, default, null, false);
        (self.CurEndEmitterCount, self.TotalBulletCount, self.DeviceType) = (0, 0, 0);
    }
}

public sealed class EmitterComponentFixedUpdateSystem : FixedUpdateSystem<EmitterComponent>
{
    protected override void FixedUpdate(EmitterComponent self) => self.FollowOwner();
}
