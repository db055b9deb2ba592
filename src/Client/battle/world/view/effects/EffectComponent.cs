using System.Numerics;
using FleetClient;
using FleetEngine;
using Orv.EventType;

namespace Orv;

/// <summary>
/// What is seen and heard of a unit besides its own object: its trail and sound, effects that go with it, and of a beam its
/// lines and where they hit. It only looks at the battle world. Used again for other units: whoever waits for something
/// compares its instance id afterwards.
/// </summary>
public class EffectComponent : Entity, IAwake, IUpdate, IDestroy
{
    public List<SceneObject> followEffectObjs { get; } = [];

    /// <summary>Shown where a beam hits: as many as it ever hit at once.</summary>
    public List<SceneObject> hitEffectObjs { get; } = [];

    /// <summary>What the beam is shown to hit, from the mouth to what stops it.</summary>
    public List<UnitIntersects> realIntersects { get; } = [];

    public LaserMC? m_laserMC { get; set; }

    /// <summary>Shown where a beam ends in the open.</summary>
    public SceneObject? laserEndObj { get; set; }

    public SceneObject? GameObject { get; set; }

    public SceneObject? TrailGameObject { get; set; }

    public AudioSource? AudioSource { get; set; }

    public BulletData? bulletData { get; set; }

    /// <summary>How far the beam would reach if nothing were in its way. Its unit lies in the middle of that.</summary>
    public float beamLength { get; set; }

    /// <summary>The length of the beam from its mouth.</summary>
    public float hitDistance { get; set; }

    /// <summary>Where the beam ends, along its own z.</summary>
    public float laserEndLenght { get; set; }

    /// <summary>The widths of each line at its start and end, as authored.</summary>
    public Vector2[] beginLineWidths { get; set; } = [];

    public Vector3 beginPointScale { get; set; }

    /// <summary>Whether something stops the beam.</summary>
    public bool hasObstacle { get; set; }

    public AudioSource? LaserAudioSource { get; set; }

    public bool IsStartFadeOut { get; set; }

    /// <summary>The width of the beam while it comes or goes.</summary>
    internal SizeFade lineFade;

    /// <summary>The size of what is shown at its end while that goes.</summary>
    internal SizeFade endFade;

    /// <summary>The logic frame from which on the beam is there as a whole.</summary>
    internal long WholeFrame { get; set; }

    /// <summary>The logic frame in which what goes with the unit is hidden; 0 for none.</summary>
    internal long HideFrame { get; set; }

    /// <summary>Whether more hit effects are on their way.</summary>
    internal bool IsLoadingHits { get; set; }

    internal bool IsLoadingSound { get; set; }

    /// <summary>What a unit shows, in a battle or in a recorded one.</summary>
    internal static EffectComponent? Of(Unit? unit) =>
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
