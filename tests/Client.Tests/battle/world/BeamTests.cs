/*
 * Checks how long a beam is drawn and which hit effects it shows. Show passes hits to the beam,
 * which stores the resulting hitDistance, and DrawBeam then turns that distance into the two
 * points of the line, so Show has to come first unless a test sets hitDistance itself. The tests
 * share one beam with three hidden hit effects, which are switched on and off again rather than
 * created.
 */
using System.Numerics;
using FleetEngine;
using Orv;
using Orv.EventType;

namespace FleetClient.Tests.Battles;

/// <summary>Visible length and hit effects of beams.</summary>
public sealed class BeamTests : System.IDisposable
{
    private readonly TestHost host = TestHost.Create();
    private readonly LineRenderer line;
    private readonly EffectComponent beam;

    public BeamTests()
    {
        line = new SceneObject("line").AddComponent<LineRenderer>();
        line.PointCount = 2;
        beam = new EffectComponent
        {
            m_laserMC = new SceneObject("beam").AddComponent<LaserMC>(),
            bulletData = new BulletData { hitEffectName = "hit" },
            beamLength = 1000,
        };
        beam.m_laserMC.m_lineRenderers.Add(line);
        beam.hitEffectObjs.AddRange(Enumerable.Range(0, 3).Select(static _ => new SceneObject("hit") { Active = false }));
    }

    private IEnumerable<SceneObject> VisibleHitEffects => beam.hitEffectObjs.Where(static hit => hit.Active);

    public void Dispose() => host.Dispose();

    [Fact]
    public void BeamEndsAtTheFirstImpenetrableTarget()
    {
        // The hit at 50 is inactive and skipped, the one at 100 is pierced and the one at 300
        // stops the beam, so 500 isn't reached. That leaves two effects and a distance of 300.
        List<UnitIntersects> hits = [CreateHit(50), CreateHit(100), CreateHit(300), CreateHit(500)];
        (hits[0].isActive, hits[2].canBePenetrated) = (false, false);
        Assert.Equal((2, 300f), (Show(hits), beam.hitDistance));
        Assert.Equal([100f, 300f], VisibleHitEffects.Select(static hit => hit.Transform.Position.Z));
        // The line is centred on the full beam length of 1000: it starts at -500 and ends at -500
        // + 300 = -200.
        Assert.Equal((-500f, -200f), DrawBeam(isLaser: false, 0));

        // Without an impenetrable target, the beam has its full length.
        Assert.Equal((1, 1000f), (Show([CreateHit(100)]), beam.hitDistance));
        // The second effect of the previous call must be hidden again, not left standing.
        Assert.Single(VisibleHitEffects);
        Assert.Equal((-500f, 500f), DrawBeam(isLaser: false, 0));

        // A beam that fades out shows no new hits, and its hidden muzzle effect stays hidden.
        var muzzle = new SceneObject("muzzle") { Active = false };
        (beam.IsStartFadeOut, beam.beginLineWidths) = (true, [Vector2.One]);
        beam.m_laserMC!.m_beginPointEffectTran = muzzle.Transform;
        // These hits would show two effects if the beam weren't fading; the count of one has to
        // stay.
        Show(hits);
        beam.SetScale(0.5f);
        Assert.Single(VisibleHitEffects);
        Assert.False(muzzle.Active);
    }

    [Fact]
    public void LaserEndsAtTheHullOfItsTarget()
    {
        beam.hitDistance = 400;
        // A laser is centred on its hit distance instead: 400 gives a start of -200, and the end
        // at 200 is pulled back by the offset, to 190 or 170.
        Assert.Equal((-200f, 190f), DrawBeam(isLaser: true, 10));
        Assert.Equal((-200f, 170f), DrawBeam(isLaser: true, 30));
    }

    private static UnitIntersects CreateHit(float distance) =>
        new() { isActive = true, canBePenetrated = true, hitPoint = new Vector3(0, 0, distance) };

    private int Show(List<UnitIntersects> hits) => beam.SetLaserHitEffect(hits, mouthPosition: default, beam.bulletData!);

    /// <summary>Returns where the line starts and ends.</summary>
    private (float Begin, float End) DrawBeam(bool isLaser, float offset)
    {
        beam.SetLaserLength(beam.hitDistance, isLaser, offset);
        return (line.GetPoint(0).Z, line.GetPoint(1).Z);
    }
}
