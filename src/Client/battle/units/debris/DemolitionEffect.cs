using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Component on the template of a destroyed object. Moves the fragments apart, lets them rotate and dissolve, and returns
/// them to the pool. Pauses with the battle, but ignores its speed.
/// </summary>
public sealed class DemolitionEffect : Component, IPhysicsUpdate
{
    private const float InitialHeat = 2f;

    /// <summary>Time in seconds after which the heat has fallen to about 37 %.</summary>
    private const float CoolingTime = 1.6f;

    private readonly List<FragmentData> fragmentDatas = [];
    private readonly List<Vector3> fragmentRotations = [];

    /// <summary>Own random numbers, so that visual effects don't affect the course of the battle.</summary>
    private readonly RandomSource random = new(0);
    private DemolitionMC? demolitionMC;
    private DemolitionDust? dust;
    private float elapsedTime;
    private float dissolveDuration = 3f;
    private bool isInit;
    private bool isExploding;

    [Authored]
    public int explosionStrength { get; set; } = 10;

    /// <summary>Centre of the explosion. Null to use this object's position.</summary>
    [Authored]
    public Transform? explosionTran { get; set; }

    [Authored]
    public bool enableRotate { get; set; } = true;

    [Authored]
    public int rotateSpeed { get; set; } = 2;

    /// <summary>Width of the dissolving edge.</summary>
    [Authored]
    public float dissolveEdge { get; set; } = 0.05f;

    [Authored]
    public float tileFactor { get; set; } = 2f;

    [Authored]
    public Color dissolveColor { get; set; } = Color.White;

    /// <summary>Minimum and maximum duration in seconds for a fragment to dissolve.</summary>
    [Authored]
    public Vector2 dissolveRangeTime { get; set; } = new(2f, 4f);

    /// <summary>Minimum and maximum delay in seconds before a fragment starts to dissolve.</summary>
    [Authored]
    public Vector2 dissolveStartRange { get; set; } = new(5f, 10f);

    [Authored]
    public float disappearTime { get; set; } = 15f;

    [Authored]
    public bool enableDust { get; set; } = true;

    public void Init(DemolitionMC? demoMC, bool isTest)
    {
        random.SetSeed((int)Clock.RealNow);
        CollectFragments();
        fragmentRotations.Clear();
        foreach (var _ in fragmentDatas)
        {
            fragmentRotations.Add(new Vector3(random.Range(-10, 10) / 50f * rotateSpeed));
        }

        (dust, demolitionMC, isInit) = (GetComponent<DemolitionDust>(), demoMC, true);
    }

    /// <summary>Blows the fragments apart.</summary>
    /// <param name="demoMC">Component that created the fragments and takes them back. Null for tests.</param>
    public void Explosion(DemolitionMC? demoMC, bool isTest)
    {
        if (!isInit)
        {
            Init(demoMC, isTest);
        }

        if (demoMC is not null)
        {
            dust?.SetScaleRatio(demoMC.scale);
        }

        elapsedTime = 0f;
        dissolveDuration = random.Range(dissolveRangeTime.X, dissolveRangeTime.Y);
        var center = (explosionTran ?? Transform).Position;
        foreach (var fragment in fragmentDatas)
        {
            var body = fragment.body;
            body.AddForce((body.Position - center) * explosionStrength, ForceMode.Acceleration);
            body.MaximumAngularVelocity = explosionStrength;
            body.AddExplosionForce(2 * explosionStrength, center, 5 * explosionStrength);
        }

        isExploding = true;
        if (enableDust)
        {
            dust?.Emit();
        }
    }

    public void PhysicsUpdate()
    {
        if (!isExploding)
        {
            return;
        }

        // Disabled bodies keep their velocity.
        var isPaused = Clock.EffectDelta == 0f;
        foreach (var fragment in fragmentDatas)
        {
            fragment.body.Enabled = !isPaused;
        }

        if (isPaused)
        {
            return;
        }

        elapsedTime += Clock.PhysicsStep;
        if (elapsedTime > disappearTime)
        {
            Disappear();
            return;
        }

        var heat = InitialHeat * PortableMath.Exp(-elapsedTime / CoolingTime);
        for (var i = 0; i < fragmentDatas.Count; i++)
        {
            var fragment = fragmentDatas[i];
            fragment.dissolve?.SetHeat(heat);
            if (enableRotate)
            {
                fragment.body.Transform.Rotate(i < fragmentRotations.Count ? fragmentRotations[i] : Vector3.One);
            }

            if (!fragment.startDissolve && elapsedTime > fragment.delayDissolve)
            {
                fragment.startDissolve = true;
                fragment.dissolve?.StartDissolve(dissolveColor, dissolveEdge, tileFactor, dissolveDuration);
            }
        }
    }

    /// <summary>Resets the fragments and returns them to the pool.</summary>
    public void Disappear()
    {
        isExploding = false;
        dust?.Disappear();
        fragmentDatas.ForEach(static fragment => fragment.Reset());
        isInit = false;
        var fragmentOwner = demolitionMC;
        demolitionMC = null;
        fragmentOwner?.RecycleFragment();
    }

    public void ResetFragments() => Disappear();

    /// <param name="clearFragment">True to search for the fragments again before the next explosion.</param>
    public void Destroy(bool clearFragment)
    {
        Disappear();
        if (clearFragment)
        {
            fragmentDatas.Clear();
        }
    }

    protected override void OnCreated()
    {
        random.SetSeed(InstanceId);
        CollectFragments();
    }

    private void CollectFragments()
    {
        if (fragmentDatas.Count > 0)
        {
            return;
        }

        for (var i = 0; i < Transform.ChildCount; i++)
        {
            if (Transform.GetChild(i).Owner.GetComponent<RigidBody>() is { } body)
            {
                fragmentDatas.Add(new FragmentData(body, random.Range(dissolveStartRange.X, dissolveStartRange.Y)));
            }
        }
    }
}
