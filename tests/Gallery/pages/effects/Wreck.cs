using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery;

/// <summary>A hull that bursts into pieces, which strike each other, spin and go; then it happens again.</summary>
internal sealed class Wreck : Component, IFrameUpdate
{
    private const int Pieces = 26;
    private const float Seconds = 5f;

    private static readonly Mesh[] Shapes =
        [.. Enumerable.Range(1, 6).Select(static seed => new ChunkRecipe(seed).Build("chunk"))];

    private readonly List<RigidBody> pieces = [];
    private readonly PropertyBlock fading = new();
    private ParticleSystem splinters = null!;
    private double begun = double.MinValue;

    public EffectTemplates Templates { get; set; } = null!;

    public void FrameUpdate()
    {
        var time = (float)(Clock.Now - begun);
        if (time > Seconds)
        {
            Burst();
            return;
        }

        fading.SetColor("_DissolveColor", UiTheme.Attention);
        fading.SetFloat("_DisintegrateFactor", Maths.Clamp01((time - 2.6f) / 2f) * 1.02f);
        foreach (var piece in pieces)
        {
            piece.GetComponent<MeshRenderer>()!.SetPropertyBlock(fading);
        }
    }

    protected override void OnStarted()
    {
        var material = new Material(Shader.Find("Spaceship/Spaceship_Blinnphong_Fight"));
        for (var i = 0; i < Pieces; i++)
        {
            var piece = SpaceScenery.AddMesh(Transform, "piece", Shapes[i % Shapes.Length], material);
            piece.Transform.LocalScale = new Vector3(RandomSource.Shared.Range(3f, 9f));
            piece.Owner.AddComponent<BoxCollider>().Size = new Vector3(0.7f, 0.25f, 0.5f);
            pieces.Add(piece.Owner.AddComponent<RigidBody>());
        }

        splinters = new SceneObject("splinters", Transform).AddComponent<ParticleSystem>();
        (splinters.Main.Loops, splinters.Main.Duration, splinters.Main.PlaysOnEnable) = (false, 1f, false);
        (splinters.Main.Lifetime, splinters.Main.Speed) = (new ValueRange(1.5f, 4f), new ValueRange(4f, 22f));
        (splinters.Main.Size, splinters.Main.Rotation) = (new ValueRange(0.4f, 1.6f), new ValueRange(-3f, 3f));
        splinters.Emission.RateOverTime = 0f;
        splinters.Emission.Bursts = [new ParticleBurst { Count = 90f }];
        (splinters.Shape.Kind, splinters.Shape.Radius) = (ParticleShapeKind.Sphere, 5f);
        splinters.SizeOverLife.Enabled = true;
        splinters.SizeOverLife.Size = new ValueRange(new Curve(new(0f, 1f), new(0.8f, 1f), new(1f, 0f)));
        (splinters.RotationOverLife.Enabled, splinters.RotationOverLife.Speed) = (true, new ValueRange(-6f, 6f));
        splinters.Collision.Enabled = true;
        splinters.Renderer.Meshes = [.. Shapes];
        splinters.Renderer.SharedMaterial = material;
        splinters.Stop();
    }

    private void Burst()
    {
        begun = Clock.Now;
        foreach (var piece in pieces)
        {
            var place = RandomSource.Shared.InsideBall() * new Vector3(5f, 3f, 13f);
            piece.Transform.LocalPosition = place;
            piece.Transform.Rotation = Maths.LookRotation(RandomSource.Shared.UnitVector());
            (piece.Velocity, piece.AngularVelocity) = (Vector3.Zero, RandomSource.Shared.InsideBall() * 3f);
            piece.AddExplosionForce(9f, Transform.Position, 40f, mode: ForceMode.VelocityChange);
        }

        splinters.Clear();
        splinters.Play();
        var blast = Templates.Create("Explosion", Transform);
        blast.Transform.LocalScale = new Vector3(0.45f);
        Destroy(blast, 3f);
    }
}
