namespace Orv;

/// <summary>Fires what one attack of a skill consists of.</summary>
public sealed class EmitterComponent : Entity, IAwake, IFixedUpdate, IDestroy
{
    public EmitterData? EmitterData { get; set; }

    /// <summary>Ends all that its mouths and bullets wait for.</summary>
    public OrvCancellationToken? CancellationToken { get; set; }

    public int SkillIndex { get; set; }

    public int DeviceId { get; set; }

    /// <summary>The number of its first bullet in the cast, after those of the cast's earlier attacks.</summary>
    public int FirstBulletIndex { get; set; }

    public int TotalBulletCount { get; set; }

    /// <summary>Nothing more is fired.</summary>
    public bool Interrupted { get; set; }
}
