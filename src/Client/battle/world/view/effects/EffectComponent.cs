using System.Numerics;
using FleetClient;
using FleetEngine;
using Orv.EventType;

namespace Orv;

/// <summary>
/// Effects and sounds of a unit besides its own object: trail, attached effects, and for beams lines and hits. Only reads
/// from the battle world. Pooled: after an await, compare the instance id to check whether the component still belongs to
/// the same unit.
/// </summary>
public class EffectComponent : Entity, IAwake, IUpdate, IDestroy
{
    public List<SceneObject> followEffectObjs { get; } = [];

    /// <summary>Hit effects of a beam. Their number is that of the most simultaneous hits so far.</summary>
    public List<SceneObject> hitEffectObjs { get; } = [];

    /// <summary>Visible hits of the beam, from the mouth to the unit that stops it.</summary>
    public List<UnitIntersects> realIntersects { get; } = [];

    public LaserMC? m_laserMC { get; set; }

    /// <summary>Effect at the end of a beam that hits nothing.</summary>
    public SceneObject? laserEndObj { get; set; }

    public SceneObject? GameObject { get; set; }

    public SceneObject? TrailGameObject { get; set; }

    public AudioSource? AudioSource { get; set; }

    public BulletData? bulletData { get; set; }

    /// <summary>Length of the beam without obstacles. Its unit is at the centre of this length.</summary>
    public float beamLength { get; set; }

    /// <summary>Current length of the beam from its mouth.</summary>
    public float hitDistance { get; set; }

    /// <summary>End of the beam on its local z axis.</summary>
    public float laserEndLenght { get; set; }

    /// <summary>Original start and end widths of each line.</summary>
    public Vector2[] beginLineWidths { get; set; } = [];

    public Vector3 beginPointScale { get; set; }

    /// <summary>True if a unit stops the beam.</summary>
    public bool hasObstacle { get; set; }

    public AudioSource? LaserAudioSource { get; set; }

    public bool IsStartFadeOut { get; set; }

    /// <summary>Beam width during fade-in and fade-out.</summary>
    internal SizeAnimation lineFade;

    /// <summary>Scale of the end effect during the fade-out.</summary>
    internal SizeAnimation endFade;

    /// <summary>Logic frame in which the fade-in is complete.</summary>
    internal long FadeInEndFrame { get; set; }

    /// <summary>Logic frame in which attached effects are hidden; 0 for none.</summary>
    internal long HideFrame { get; set; }

    /// <summary>True while more hit effects are being loaded.</summary>
    internal bool IsLoadingHits { get; set; }

    internal bool IsLoadingSound { get; set; }

    /// <summary>Effects of a unit, in a battle or a replay.</summary>
    internal static EffectComponent? FindFor(Unit? unit) =>
        unit?.GetComponent<EffectComponent>() ?? unit?.GetComponent<ReplayEffectComponent>();
}

public sealed class EffectUpdateSystem : UpdateSystem<EffectComponent>
{
    protected override void Update(EffectComponent self) => self.Update();
}

public sealed class EffectDestroySystem : DestroySystem<EffectComponent>
{
    protected override void Destroy(EffectComponent self) => self.Destroy();
}
