namespace Orv;

/// <summary>
/// Fires what one attack of a skill consists of: a mouth for each record, which fire the bullets. It ends with its last
/// mouth; <see cref="EmitterComponentSystem"/> acts on it.
/// </summary>
public sealed class EmitterComponent : Entity, IAwake, IFixedUpdate, IDestroy
{
    /// <summary>Shared by all who fire it; none once it has ended.</summary>
    public EmitterData? EmitterData { get; set; }

    public List<Unit> Mouths { get; } = [];

    /// <summary>How many mouths have ended.</summary>
    public int CurEndEmitterCount { get; set; }

    /// <summary>The number of the cast.</summary>
    public int SkillIndex { get; set; }

    public int SkillId { get; set; }

    public int DeviceId { get; set; }

    /// <summary>How many bullets it fires in all.</summary>
    public int TotalBulletCount { get; set; }

    /// <summary>Where among the records of its cast those of its bullets begin.</summary>
    public int FirstBulletIndex { get; set; }

    /// <summary>1 normal, 2 tactical; 0 without a device.</summary>
    public int DeviceType { get; set; }

    /// <summary>Whether the end of a bullet has raised it.</summary>
    public bool IsRelay { get; set; }

    /// <summary>Its mouths fire nothing more.</summary>
    public bool Interrupted { get; set; }

    /// <summary>Cancelled at its end, and with it all that its mouths and bullets wait for. None from then on.</summary>
    public OrvCancellationToken? CancellationToken { get; set; }

    public bool HasEnded => CancellationToken is null;
}

public sealed class EmitterComponentFixedUpdateSystem : FixedUpdateSystem<EmitterComponent>
{
    protected override void FixedUpdate(EmitterComponent self) => self.Follow();
}

public sealed class EmitterComponentDestroySystem : DestroySystem<EmitterComponent>
{
    protected override void Destroy(EmitterComponent self)
    {
        self.Mouths.Clear();
        (self.CurEndEmitterCount, self.SkillIndex, self.TotalBulletCount, self.IsRelay) = (0, 0, 0, false);
    }
}
