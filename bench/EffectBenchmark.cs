/*
 * Fills a scene with particle systems that also carry trails, then measures the allocations of an
 * engine frame and its time against a plain loop over an array of floats. No window or graphics
 * service is set up.
 */
using FleetEngine;

namespace FleetClient.Bench;

/// <summary>Time and allocations per frame with many active particle systems.</summary>
public sealed class EffectBenchmark : IBenchmark
{
    public void Run(ResultTable table)
    {
        using var folder = new TemporaryFolder();
        using var engine = new EngineHost(new EngineServices { Folders = Folders.CreateSubfolders(folder.Path) });
        new SceneObject("camera").AddComponent<Camera>();
        // Each system emits 200 particles per second that live for 1 second, so it levels off at
        // 200; 50 systems give the 10,000 in the result names.
        for (var i = 0; i < 50; i++)
        {
            var particleSystem = new SceneObject("effect").AddComponent<ParticleSystem>();
            particleSystem.Transform.Position = new(0, 0, 50);
            (particleSystem.Main.Lifetime, particleSystem.Emission.RateOverTime) = (1f, 200f);
            particleSystem.SizeOverLife.Enabled = true;
            particleSystem.ColorOverLife.Enabled = true;
            // Noise runs in every second system, 25 of the 50.
            particleSystem.Noise.Enabled = i % 2 == 0;
            particleSystem.Owner.AddComponent<TrailRenderer>().Time = 0.5f;
        }

        table.MeasureAllocation("a steady frame of 10,000 particles in 50 systems", () => engine.RunFrames(1));
        var coordinates = new float[10_000 * 8];
        table.MeasureRatio("the same, against moving as many bare points", null, () => engine.RunFrames(1), () =>
        {
            for (var i = 0; i < coordinates.Length; i++)
            {
                // Flipping the lowest bit pairs neighbours, 0 with 1 and 2 with 3, and stays in
                // range because the length is even.
                coordinates[i] += coordinates[i ^ 1] * 0.016f;
            }
        }, 60);
    }
}
