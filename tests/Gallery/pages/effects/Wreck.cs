/*
 * Throws 26 hull fragments apart, lets them dissolve, and starts over after five seconds.
 * OnStarted creates the fragments once, and Burst puts the same ones back near the centre for each
 * round. FrameUpdate starts the bursts and fades all fragments through one shared property block.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery;

/// <summary>A hull that explodes into fragments, which collide, spin and fade. Repeats continuously.</summary>
internal sealed class Wreck : Component, IFrameUpdate
{
    private const int FragmentCount = 26;
    private const float Seconds = 5f;

    /// <summary>
    /// Six meshes shared by all wrecks. Fragments take them in turn, so fragment 6 has the same
    /// shape as fragment 0.
    /// </summary>
    private static readonly Mesh[] shapes =
        [.. Enumerable.Range(1, 6).Select(static seed => new HullDebrisRecipe(seed).BuildMesh("chunk"))];

    private readonly List<RigidBody> fragments = [];
    private readonly PropertyBlock fading = new();
    /// <summary>
    /// Makes the elapsed time huge in the first frame, so the first burst comes at once.
    /// </summary>
    private double startTime = double.MinValue;

    public EffectTemplates Templates { get; set; } = null!;

    public void FrameUpdate()
    {
        var time = (float)(Clock.Now - startTime);
        if (time > Seconds)
        {
            Burst();
            return;
        }

        fading.SetColor("_DissolveColor", UiTheme.Warning);
        // Stays 0 for 2.6 seconds, is 0.51 at 3.6 seconds and reaches 1.02 at 4.6 seconds, before
        // the next burst.
        fading.SetFloat("_DisintegrateFactor", Maths.Clamp01((time - 2.6f) / 2f) * 1.02f);
        foreach (var fragment in fragments)
        {
            fragment.GetComponent<MeshRenderer>()!.SetPropertyBlock(fading);
        }
    }

    protected override void OnStarted()
    {
        var material = new Material(Shader.Find("Spaceship/Spaceship_Blinnphong_Fight"));
        for (var i = 0; i < FragmentCount; i++)
        {
            var fragment = SpaceScenery.AddMesh(Transform, "piece", shapes[i % shapes.Length], material);
            fragment.Transform.LocalScale = new Vector3(RandomSource.Shared.Range(3f, 9f));
            fragment.Owner.AddComponent<BoxCollider>().Size = new Vector3(0.7f, 0.25f, 0.5f);
            fragments.Add(fragment.Owner.AddComponent<RigidBody>());
        }
    }

    private void Burst()
    {
        startTime = Clock.Now;
        foreach (var fragment in fragments)
        {
            var position = RandomSource.Shared.NextPointInSphere() * new Vector3(5f, 3f, 13f);
            fragment.Transform.LocalPosition = position;
            fragment.Transform.Rotation = Maths.LookRotation(RandomSource.Shared.NextDirection());
            (fragment.Velocity, fragment.AngularVelocity) = (Vector3.Zero, RandomSource.Shared.NextPointInSphere() * 3f);
            // This adds to the current velocity, which is why the speed of the last round is
            // cleared first.
            fragment.AddExplosionForce(9f, Transform.Position, 40f, mode: ForceMode.VelocityChange);
        }

        var blast = Templates.Create("Explosion", Transform);
        blast.Transform.LocalScale = new Vector3(0.45f);
        // Each burst creates new effects, so they are removed after a time no longer than a round.
        // Otherwise they would pile up.
        Destroy(blast, 3f);
        Destroy(Templates.Create("Debris", Transform), 5f);
    }
}
