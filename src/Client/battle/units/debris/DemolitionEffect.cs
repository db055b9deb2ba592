using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Stands on the template of something broken: blows its pieces apart, lets them spin and dissolve one after another, and
/// has them put away. Its times are real seconds, however fast the battle runs.
/// </summary>
public sealed class DemolitionEffect : Component, IPhysicsUpdate
{
    private const float HeatAtFirst = 2f;

    /// <summary>Seconds until a little more than a third of it is left.</summary>
    private const float CoolingTime = 1.6f;

    private readonly List<FragmentData> fragmentDatas = [];
    private readonly List<Vector3> rotates = [];

    /// <summary>One of its own, so that what is shown never changes how a battle goes.</summary>
    private readonly RandomSource random = new(0);
    private DemolitionMC? demolitionMC;
    private DemolitionDust? dust;
    private double exploseStartTime;
    private float dissolveTotalTime = 3f;
    private bool isInit;
    private bool inExplosion;

    [Authored]
    public int explosionStrength { get; set; } = 10;

    /// <summary>The centre of the explosion; its own place when there is none.</summary>
    [Authored]
    public Transform? explosionTran { get; set; }

    [Authored]
    public bool enableRotate { get; set; } = true;

    [Authored]
    public int rotateSpeed { get; set; } = 2;

    /// <inheritdoc cref="DissolveComponent.StartDissolve"/>
    [Authored]
    public float dissolveEdge { get; set; } = 0.05f;

    [Authored]
    public float tileFactor { get; set; } = 2f;

    [Authored]
    public Color dissolveColor { get; set; } = Color.White;

    /// <summary>The shortest and the longest time that a piece takes to dissolve.</summary>
    [Authored]
    public Vector2 dissolveRangeTime { get; set; } = new(2f, 4f);

    /// <summary>When pieces begin to dissolve, at the earliest and at the latest.</summary>
    [Authored]
    public Vector2 dissolveStartRange { get; set; } = new(5f, 10f);

    [Authored]
    public float disappearTime { get; set; } = 15f;

    [Authored]
    public bool enableDust { get; set; } = true;

    public void Init(DemolitionMC? demoMC, bool isTest)
    {
        random.Seed((int)Clock.RealNow);
        CollectFragments();
        rotates.Clear();
        foreach (var _ in fragmentDatas)
        {
            rotates.Add(new Vector3(random.Range(-10, 10) / 50f * rotateSpeed));
        }

        (dust, demolitionMC, isInit) = (GetComponent<DemolitionDust>(), demoMC, true);
    }

    /// <param name="demoMC">What has put the pieces here and takes them back; none in a trial.</param>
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

        exploseStartTime = Clock.RealNow;
        dissolveTotalTime = random.Range(dissolveRangeTime.X, dissolveRangeTime.Y);
        var center = (explosionTran ?? Transform).Position;
        foreach (var fragment in fragmentDatas)
        {
            var body = fragment.body;
            body.AddForce((body.Position - center) * explosionStrength, ForceMode.Acceleration);
            body.MaximumAngularVelocity = explosionStrength;
            body.AddExplosionForce(2 * explosionStrength, center, 5 * explosionStrength);
        }

        inExplosion = true;
        if (enableDust)
        {
            dust?.Emit();
        }
    }

    public void PhysicsUpdate()
    {
        if (!inExplosion)
        {
            return;
        }

        var time = Clock.RealNow - exploseStartTime;
        if (time > disappearTime)
        {
            Disappear();
            return;
        }

        var heat = HeatAtFirst * PortableMath.Exp(-(float)time / CoolingTime);
        for (var i = 0; i < fragmentDatas.Count; i++)
        {
            var fragment = fragmentDatas[i];
            fragment.dissolve?.SetHeat(heat);
            if (enableRotate)
            {
                fragment.body.Transform.Rotate(i < rotates.Count ? rotates[i] : Vector3.One);
            }

            if (!fragment.startDissolve && time > fragment.delayDissolve)
            {
                fragment.startDissolve = true;
                fragment.dissolve?.StartDissolve(dissolveColor, dissolveEdge, tileFactor, dissolveTotalTime);
            }
        }
    }

    /// <summary>Puts the pieces away.</summary>
    public void Disappear()
    {
        inExplosion = false;
        dust?.Disappear();
        fragmentDatas.ForEach(static fragment => fragment.Reset());
        isInit = false;
        var placedBy = demolitionMC;
        demolitionMC = null;
        placedBy?.RecycleFragment();
    }

    public void ResetFragments() => Disappear();

    /// <param name="clearFragment">Whether the pieces are to be found anew for the next explosion.</param>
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
        random.Seed(InstanceId);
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
