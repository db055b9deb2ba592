/*
 * Checks that a cut scene plays with a copy of its actor and gives the original back afterwards.
 * The private classes are small concrete versions of the abstract group, track and clip; their
 * Attachable attributes name the parent type they may be added to, which AddTrack enforces.
 */
using System.Numerics;

namespace FleetEngine.Tests;

public sealed class CutSceneTests
{
    [Fact]
    public void CutSceneReplacesItsActorByACopy()
    {
        using var host = TestHost.Create();
        var actor = new SceneObject("actor");
        var cutScene = new CutScene();
        var group = cutScene.AddGroup<Group>();
        (group.actor, group.referenceMode) = (actor, ActorReferenceMode.UseInstanceHideOriginal);
        group.initialTransformation = ActorInitialTransformation.UseLocal;
        group.initialLocalPosition = Vector3.UnitX;
        var clip = group.AddTrack<Track>().AddClip<Clip>(3f);
        clip.length = 2f;
        // The length is set after the clip was added and still counts: start 3 + length 2 = 5.
        Assert.Equal((true, 5f), (clip.WasCreated, cutScene.Length));
        // OtherTrack is attachable to Track, not to Group, so the group refuses it.
        Assert.Throws<InvalidOperationException>(() => group.AddTrack<OtherTrack>());

        cutScene.PrepareActors();
        Assert.NotSame(actor, group.actor);
        Assert.Equal((false, true, Vector3.UnitX), (actor.Active, group.actor!.Active, group.actor.Transform.Position));
        cutScene.RestoreActors();
        Assert.Equal((true, actor), (actor.Active, group.actor));
    }

    private sealed class Group : CutSceneGroup
    {
        private SceneObject? storedActor;

        public override string? name { get; set; }

        public override SceneObject? actor
        {
            // Readers get what ResolveActor makes of the stored object, so this property can give
            // the copy after PrepareActors and the original again after RestoreActors.
            get => ResolveActor(storedActor);
            set => storedActor = value;
        }

        public override ActorReferenceMode referenceMode { get; set; }

        public override ActorInitialTransformation initialTransformation { get; set; }

        public override Vector3 initialLocalPosition { get; set; }

        public override Vector3 initialLocalRotation { get; set; }

        public override bool displayVirtualMeshGizmo { get; set; }
    }

    [Attachable(typeof(Track))]
    private sealed class OtherTrack : CutSceneTrack;

    [Attachable(typeof(Group))]
    private sealed class Track : CutSceneTrack;

    [Attachable(typeof(Track))]
    private sealed class Clip : CutSceneClip
    {
        public bool WasCreated { get; private set; }

        protected override void OnCreate() => WasCreated = true;
    }
}
