using Orv.EventType;

namespace Orv;

/// <summary>
/// Fires what one attack of a skill consists of: a mouth for each record, which fire the bullets. It ends with its last
/// mouth; <see cref="EmitterComponentSystem"/> acts on it.
/// </summary>
public sealed class EmitterComponent : Entity, IAwake, IFixedUpdate, IDestroy
{
    /// <summary>Shared by all who fire it; none once it has ended.</summary>
    public EmitterData? EmitterData { get; set; }

    /// <summary>What has raised it.</summary>
    public CreateEmitter Order { get; set; }

    public List<Unit> Mouths { get; } = [];

    /// <summary>How many mouths have ended.</summary>
    public int CurEndEmitterCount { get; set; }

    /// <summary>The number of the cast.</summary>
    public int SkillIndex => Order.skillIndex;

    public int SkillId => Order.skillId;

    public int DeviceId => Order.deviceId;

    /// <summary>How many bullets it fires in all.</summary>
    public int TotalBulletCount { get; set; }

    /// <summary>1 normal, 2 tactical; 0 without a device.</summary>
    public int DeviceType { get; set; }

    /// <summary>Its mouths fire nothing more.</summary>
    public bool Interrupted { get; set; }

    /// <summary>Cancelled at its end. None from then on.</summary>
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
    protected override void FixedUpdate(EmitterComponent self) => self.Follow();
}
