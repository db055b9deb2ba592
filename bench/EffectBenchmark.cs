using FleetEngine;

namespace FleetClient.Bench;

/// <summary>Time and allocations per frame with many active particle systems.</summary>
public sealed class EffectBenchmark : IBenchmark
{
    public void Run(ResultTable table)
    {
        using var folder = new TemporaryFolder();
        using var engine = new EngineHost(new EngineServices { Folders = Folders.Below(folder.Path) });
        new SceneObject("camera").AddComponent<Camera>();
        for (var i = 0; i < 50; i++)
        {
            var system = new SceneObject("effect").AddComponent<ParticleSystem>();
            system.Transform.Position = new(0, 0, 50);
            (system.Main.Lifetime, system.Emission.RateOverTime) = (1f, 200f);
            system.SizeOverLife.Enabled = true;
            system.ColorOverLife.Enabled = true;
            system.Noise.Enabled = i % 2 == 0;
            system.Owner.AddComponent<TrailRenderer>().Time = 0.5f;
        }

        table.Allocation("a steady frame of 10,000 particles in 50 systems", () => engine.RunFrames(1));
        var particles = new float[10_000 * 8];
        table.Ratio("the same, against moving as many bare points", null, () => engine.RunFrames(1), () =>
        {
            for (var i = 0; i < particles.Length; i++)
            {
                particles[i] += particles[i ^ 1] * 0.016f;
            }
        }, 60);
    }
}
