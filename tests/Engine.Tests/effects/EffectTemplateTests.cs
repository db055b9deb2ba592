namespace FleetEngine.Tests;

/// <summary>Loading effects, animation clips and timelines from content files.</summary>
public sealed class EffectTemplateTests
{
    [Fact]
    public void TemplatesCarryParticlesAnimationsAndTimelines()
    {
        var files = new PackageFiles();
        files.Add("Fade.asset", """
            {
              "AnimationClip": {
                "Loops": true,
                "Tracks": [{ "Path": "glow", "Member": "Transform.LocalScale", "X": [[0, 1], [0.5, 2]] }],
                "Events": [{ "Time": 0.5, "Method": "Say", "Text": "now" }],
              },
            }
            """);
        files.Add("Scene.asset", """
            {
              "TimelineAsset": {
                "Shows": [{ "Path": "glow", "Start": 1, "End": 4 }],
                "Clips": [{ "Clip": "Fade", "Start": 2 }],
              },
            }
            """);
        files.Add("Blast.prefab", """
            {
              "Animator": { "Layers": [{ "States": [{ "Name": "Fade", "Clip": "Fade" }] }] },
              "TimelineDirector": { "Asset": "Scene" },
              "children": [{
                "name": "glow",
                "ParticleSystem": {
                  "Main": { "Duration": 2, "Loops": false, "Lifetime": [1, 3], "Color": "#FFB547", "SizeY": 4 },
                  "Emission": { "RateOverTime": [[0, 10], [1, 0]], "Bursts": [{ "Count": 20 }] },
                  "Shape": { "Kind": "Sphere", "Thickness": 0 },
                  "RotationOverLife": {
                    "Enabled": true,
                    "Speed": { "Low": [[0, -1], [1, 0]], "High": [[0, 1], [1, 0]] },
                  },
                  "ColorOverLife": { "Enabled": true, "Colors": [[0, "#FFFFFFFF"], [1, "#FF000000"]] },
                },
                "ParticleRenderer": { "Order": "OldestInFront", "Stretch": 0.1 },
              }],
            }
            """);
        using var host = files.Start();
        var blast = SceneObject.Instantiate(ApplicationAssets.Load<SceneObject>("Blast")!);
        var glow = blast.GetComponentInChildren<ParticleSystem>()!;
        Assert.Equal((2f, new ValueRange(1f, 3f), 4f), (glow.Main.Duration, glow.Main.Lifetime, glow.Main.SizeY));
        Assert.Equal(5f, glow.Emission.RateOverTime.At(0.5f, 0f));
        Assert.Equal(-0.5f, glow.RotationOverLife.Speed.At(0.5f, 0f));
        Assert.Equal(0.5f, glow.RotationOverLife.Speed.At(0.5f, 1f));
        Assert.Equal((ParticleSortMode.OldestInFront, 0.1f), (glow.Renderer.Order, glow.Renderer.Stretch));
        Assert.Single(glow.Owner.GetComponentsInChildren<ParticleRenderer>());

        // Each copy has its own particle settings; clips are shared.
        var other = SceneObject.Instantiate(blast);
        other.GetComponentInChildren<ParticleSystem>()!.Main.Duration = 7f;
        Assert.Equal(2f, glow.Main.Duration);
        var clip = Assert.Single(blast.GetComponent<Animator>()!.Clips);
        Assert.Same(clip, Assert.Single(other.GetComponent<Animator>()!.Clips));
        Assert.Equal((0.5f, "Fade", 4f), (clip.Length, clip.Name, blast.GetComponent<TimelineDirector>()!.Duration));

        host.RunFrames(1, 0.25);
        Assert.Equal(1.5f, glow.Transform.LocalScale.X);
        Assert.InRange(glow.ParticleCount, 21, 23);
    }
}
