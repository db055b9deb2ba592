using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery;

/// <summary>A hull that explodes into fragments, which collide, spin and fade. Repeats continuously.</summary>
internal sealed class Wreck : Component, IFrameUpdate
{
    private const int Pieces = 26;
    private const float Seconds = 5f;

    private static readonly Mesh[] shapes =
        [.. Enumerable.Range(1, 6).Select(static seed => new HullDebrisRecipe(seed).BuildMesh("chunk"))];

    private readonly List<RigidBody> pieces = [];
    private readonly PropertyBlock fading = new();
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

        fading.SetColor("_DissolveColor", UiTheme.Warning);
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
            var piece = SpaceScenery.AddMesh(Transform, "piece", shapes[i % shapes.Length], material);
            piece.Transform.LocalScale = new Vector3(RandomSource.Shared.Range(3f, 9f));
            piece.Owner.AddComponent<BoxCollider>().Size = new Vector3(0.7f, 0.25f, 0.5f);
            pieces.Add(piece.Owner.AddComponent<RigidBody>());
        }
    }

    private void Burst()
    {
        begun = Clock.Now;
        foreach (var piece in pieces)
        {
            var place = RandomSource.Shared.NextPointInSphere() * new Vector3(5f, 3f, 13f);
            piece.Transform.LocalPosition = place;
            piece.Transform.Rotation = Maths.LookRotation(RandomSource.Shared.NextDirection());
            (piece.Velocity, piece.AngularVelocity) = (Vector3.Zero, RandomSource.Shared.NextPointInSphere() * 3f);
            piece.AddExplosionForce(9f, Transform.Position, 40f, mode: ForceMode.VelocityChange);
        }

        var blast = Templates.Create("Explosion", Transform);
        blast.Transform.LocalScale = new Vector3(0.45f);
        Destroy(blast, 3f);
        Destroy(Templates.Create("Debris", Transform), 5f);
    }
}
