/*
 * Checks that JSON content files become working scene objects. A clip, a timeline that uses the
 * clip and a prefab that uses both are put into a PackageFiles, and the engine is started from it.
 * The test then loads the prefab by name, instantiates it and compares the settings with the JSON.
 * After that it copies the instance to see what is shared, and runs one frame to see the effect at
 * work.
 */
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
        // "Fade" and "Scene" are references by asset name without the extension, so renaming one
        // of the files above means changing them here too.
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
        using var host = files.StartEngine();
        var blastEffect = SceneObject.Instantiate(ApplicationAssets.Load<SceneObject>("Blast")!);
        var glowParticles = blastEffect.GetComponentInChildren<ParticleSystem>()!;
        Assert.Equal(
            (2f, new ValueRange(1f, 3f), 4f),
            (glowParticles.Main.Duration, glowParticles.Main.Lifetime, glowParticles.Main.SizeY));
        // A list of [time, value] pairs is a curve: halfway from 10 to 0 is 5. The second argument
        // picks between the low and high curves, which is why the two speed checks below give -0.5
        // and 0.5 at the same time.
        Assert.Equal(5f, glowParticles.Emission.RateOverTime.Evaluate(0.5f, 0f));
        Assert.Equal(-0.5f, glowParticles.RotationOverLife.Speed.Evaluate(0.5f, 0f));
        Assert.Equal(0.5f, glowParticles.RotationOverLife.Speed.Evaluate(0.5f, 1f));
        Assert.Equal((ParticleSortMode.OldestInFront, 0.1f), (glowParticles.Renderer.Order, glowParticles.Renderer.Stretch));
        // Guards against a second renderer beside the one that the prefab lists itself.
        Assert.Single(glowParticles.Owner.GetComponentsInChildren<ParticleRenderer>());

        // Each copy has its own particle settings; clips are shared.
        var copy = SceneObject.Instantiate(blastEffect);
        copy.GetComponentInChildren<ParticleSystem>()!.Main.Duration = 7f;
        Assert.Equal(2f, glowParticles.Main.Duration);
        var clip = Assert.Single(blastEffect.GetComponent<Animator>()!.Clips);
        Assert.Same(clip, Assert.Single(copy.GetComponent<Animator>()!.Clips));
        // The clip's last key is at 0.5 s, and its name matches the file, as its JSON has none.
        // The timeline lasts until the later end: the shown span ends at 4, the clip already at
        // 2.5.
        Assert.Equal((0.5f, "Fade", 4f), (clip.Length, clip.Name, blastEffect.GetComponent<TimelineDirector>()!.Duration));

        host.RunFrames(1, 0.25);
        Assert.Equal(1.5f, glowParticles.Transform.LocalScale.X);
        // The burst gives 20, and a rate falling from 10 a second adds about two in 0.25 s.
        // Lifetimes start at 1 s, so none has died yet.
        Assert.InRange(glowParticles.ParticleCount, 21, 23);
    }
}
