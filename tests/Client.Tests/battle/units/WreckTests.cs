/*
 * Checks how a destroyed model is swapped for a pooled wreck and how that wreck comes back.
 * AddWreck builds a wreck with dust and two pieces and hands it to DemolitionPool under a name;
 * the model must be initialised with Init before OnDemolition fetches the wreck by that name. The
 * host then runs frames to move, dissolve and recycle the pieces. The pool and the player's
 * quality level are shared by the tests, so Dispose clears the one and sets the other back to Low.
 * One test covers the particle settings alone, without a wreck.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Tests.Battles;

/// <summary>Wreck objects of destroyed models: their pieces fly apart, dissolve and return to the pool.</summary>
public sealed class WreckTests : IDisposable
{
    private const float DustLifetime = 9f;

    private readonly TestHost host = TestHost.Create();
    private readonly SceneObject hull;
    private readonly AeroliteDemolitionMC model;

    public WreckTests()
    {
        Player.Instance.QualityLevel = EQualityLevel.High;
        model = new SceneObject("Rock").AddComponent<AeroliteDemolitionMC>();
        model.Transform.Position = new Vector3(100, 0, 0);
        // The scale of 2 has to reach the wreck and its dust, whose sizes of 1 to 3 are expected
        // as 2 to 6 below.
        model.Transform.LocalScale = new Vector3(2);
        hull = new SceneObject("hull", model.Transform);
        hull.AddComponent<DemolitionFlag>();
    }

    public void Dispose()
    {
        DemolitionPool.Instance.Destroy();
        Player.Instance.QualityLevel = EQualityLevel.Low;
        host.Dispose();
    }

    [Fact]
    public void WreckReplacesTheModelUntilDissolved()
    {
        var wreck = AddWreck("Rock_Demo_High");
        var dissolvingPart = wreck.Transform.GetChild(0);
        model.Init(null);
        model.OnDemolition();
        // The repeated call must change nothing: the wreck stays visible and the model stays
        // marked as demolished.
        model.OnDemolition();
        Assert.True(wreck.Active && !hull.Active && model.isDemolition);
        Assert.Equal((new Vector3(100, 0, 0), new Vector3(2)), (wreck.Transform.Position, wreck.Transform.LocalScale));
        var dust = wreck.GetComponent<DemolitionDust>()!.particle!;

        host.RunFrames(60);
        // The piece starts at X = 5, so anything above 5.01 shows that it really flies outwards
        // and isn't just off by rounding.
        Assert.True(dissolvingPart.LocalPosition.X > 5.01f);
        // The count is capped by the maxParticles of 24 set in AddWreck. The long DustLifetime
        // keeps these particles alive at this point.
        Assert.Equal(24, dust.ParticleCount);
        Assert.Equal(new ValueRange(2f, 6f), dust.Main.Size);
        // Flying comes first; at this time the dissolving must not have begun.
        Assert.Equal(0f, GetDissolveFraction(dissolvingPart));

        // The effect must end in time although the frame rate drops.
        host.RunFrames(60 * 10);
        // These 36 long frames add 3.6 seconds in coarse steps. The fraction must still land on
        // its end value of 1.01 instead of overshooting or stopping short.
        host.RunFrames(36, 0.1);
        Assert.Equal(1.01f, GetDissolveFraction(dissolvingPart), 3);
        // The second piece has no DissolveComponent, so its fraction stays at 0 while the first
        // one vanishes.
        Assert.Equal(0f, GetDissolveFraction(wreck.Transform.GetChild(1)));

        // Two more seconds bring the wreck back to the pool. It must be hidden with the piece at
        // its starting place and undissolved, or the next model to use it would show a broken
        // wreck.
        host.RunFrames(20, 0.1);
        Assert.False(wreck.Active || model.isDemolition);
        Assert.Equal((new Vector3(5, 0, 0), 0f), (dissolvingPart.LocalPosition, GetDissolveFraction(dissolvingPart)));
        // Getting the same objects from the pool proves that both the wreck and its dust were
        // returned, not destroyed.
        Assert.Same(wreck, DemolitionPool.Instance.GetDemolition("Rock_Demo_High", ResPathTypeEnum.DemolitionElement));
        Assert.Same(dust, DemolitionPool.Instance.GetParticleSystem());
        Assert.False(dust.ColorOverLife.Enabled, "splinters that use it next would be as faint as dust");
    }

    [Fact]
    public void ResetModelIsWholeAndCanBreakAgain()
    {
        var wreck = AddWreck("Rock_Demo_High");
        model.Init(null);
        // The second round uses the wreck that the first one gave back, so a reset that leaves
        // anything behind fails here.
        for (var attempt = 0; attempt < 2; attempt++)
        {
            model.OnDemolition();
            host.RunFrames(30);
            Assert.True(wreck.Transform.GetChild(0).LocalPosition.X > 5.01f);
            // The reset comes while the pieces still fly. It has to stop the effect early, show
            // the hull again and put the pieces back.
            model.ResetCus();
            Assert.True(hull.Active && !wreck.Active);
            Assert.Equal(new Vector3(5, 0, 0), wreck.Transform.GetChild(0).LocalPosition);
        }
    }

    [Theory]
    [InlineData(EQualityLevel.Low, false)]
    [InlineData(EQualityLevel.Middle, true)]
    public void LowQualityShowsNoWreck(EQualityLevel quality, bool showsWreck)
    {
        // This replaces the High set in the constructor and must come before Init and
        // OnDemolition, so that both see the tested level.
        Player.Instance.QualityLevel = quality;
        var wreck = AddWreck("Rock_Demo_Low");
        model.Init(null);
        model.OnDemolition();
        // Exactly one of the two is visible: Low keeps the hull, while Middle shows the wreck,
        // here under the name that ends in Low.
        Assert.Equal((showsWreck, !showsWreck), (wreck.Active, hull.Active));
    }

    [Fact]
    public void AMissingWreckLeavesTheModelAsItIs()
    {
        // No wreck was added to the pool, so the lookup fails. The model then keeps its hull and
        // isn't marked, as hiding it without a wreck would leave a gap.
        model.Init(null);
        model.OnDemolition();
        Assert.True(hull.Active && !model.isDemolition);
        host.ExpectError("Demolition : objFrags == null : demoName(Rock_Demo_High) : resType(DemolitionElement)");
    }

    [Fact]
    public void ParticleSettingsAreAppliedPerSystem()
    {
        // Two systems are set up differently side by side, so a setting that leaked from one to
        // the other would show.
        var (firstSystem, secondSystem) = (CreateParticleSystem(), CreateParticleSystem());
        // A burst amount of 0 must leave no burst at all, while 20 gives one burst of 20 at time
        // 0.
        Particles.SetEmission(firstSystem.Emission, 1f, 0);
        Particles.SetEmission(secondSystem.Emission, 1f, 20);
        Assert.Empty(firstSystem.Emission.Bursts);
        Assert.Equal((0f, 20f), (secondSystem.Emission.Bursts[0].Time, secondSystem.Emission.Bursts[0].Count.High));

        Particles.SetCollisionDebris(firstSystem.Collision, new ParticleCollisionDebris());
        Particles.SetCollisionDebris(
            secondSystem.Collision, new ParticleCollisionDebris { collidesWith = ParticleCollisionWithType.Nothing });
        // Default debris collides with every layer, which is all bits set (~0); Nothing gives an
        // empty mask.
        Assert.Equal((~0, 0), (firstSystem.Collision.CollidesWith, secondSystem.Collision.CollidesWith));

        // Zero velocities, a zero rotation and disabled noise must switch their modules off.
        Particles.SetVelocity(firstSystem.InheritedVelocity, new ParticleDynamicDebris { velocityMin = 0, velocityMax = 0 });
        Particles.SetRotationBySpeed(firstSystem.RotationBySpeed, 0f);
        Particles.SetNoise(firstSystem.Noise, new ParticleNoise { enabled = false });
        Assert.False(firstSystem.InheritedVelocity.Enabled || firstSystem.RotationBySpeed.Enabled
            || firstSystem.Noise.Enabled);

        // Copying takes over the burst amount of 5 but leaves the target's own duration of 9.
        var emission = new ParticleEmission { duration = 9f };
        emission.CopyFrom(new ParticleEmission { burstAmount = 5 });
        Assert.Equal((9f, 5), (emission.duration, emission.burstAmount));
    }

    private static ParticleSystem CreateParticleSystem() => new SceneObject("particles").AddComponent<ParticleSystem>();

    private static float GetDissolveFraction(Transform piece)
    {
        // The fraction is read from the renderer's property block, where it is kept per piece, so
        // pieces that share a material can differ.
        var block = new PropertyBlock();
        piece.GetComponent<MeshRenderer>()!.GetPropertyBlock(block);
        return block.GetFloat("_DisintegrateFactor");
    }

    /// <summary>Adds a wreck to the pool with dust and two pieces, the first of which can dissolve.</summary>
    private static SceneObject AddWreck(string name)
    {
        var wreck = new SceneObject(name) { Active = false };
        var dust = wreck.AddComponent<DemolitionDust>();
        dust.dustMaterial = new Material(Shader.Find("Effect/Smoke"));
        (dust.emission.sizeMin, dust.emission.sizeMax) = (1f, 3f);
        (dust.emission.lifeMin, dust.emission.lifeMax, dust.limitations.maxParticles) = (DustLifetime, DustLifetime, 24);
        for (var index = 0; index < 2; index++)
        {
            var piece = new SceneObject("piece", wreck.Transform);
            piece.Transform.LocalPosition = new Vector3(index == 0 ? 5 : -5, 0, 0);
            piece.AddComponent<RigidBody>();
            piece.AddComponent<MeshRenderer>();
            if (index == 0)
            {
                piece.AddComponent<DissolveComponent>();
            }
        }

        wreck.AddComponent<DemolitionEffect>();
        // Recycling is what makes the wreck known to the pool: OnDemolition can only find it under
        // this name.
        DemolitionPool.Instance.RecycleDemolition(wreck, name);
        return wreck;
    }
}
