using System.Numerics;

namespace FleetEngine.Tests;

public sealed class CutSceneTests
{
    [Fact]
    public void CutSceneReplacesItsActorByACopy()
    {
        using var host = TestHost.Create();
        var actor = new SceneObject("actor");
        var scene = new CutScene();
        var group = scene.AddGroup<Group>();
        (group.actor, group.referenceMode) = (actor, ActorReferenceMode.UseInstanceHideOriginal);
        group.initialTransformation = ActorInitialTransformation.UseLocal;
        group.initialLocalPosition = Vector3.UnitX;
        var clip = group.AddTrack<Track>().AddClip<Clip>(3f);
        clip.length = 2f;
        Assert.Equal((true, 5f), (clip.WasCreated, scene.Length));
        Assert.Throws<InvalidOperationException>(() => group.AddTrack<OtherTrack>());

        scene.Enter();
        Assert.NotSame(actor, group.actor);
        Assert.Equal((false, true, Vector3.UnitX), (actor.Active, group.actor!.Active, group.actor.Transform.Position));
        scene.Leave();
        Assert.Equal((true, actor), (actor.Active, group.actor));
    }

    private sealed class Group : CutSceneGroup
    {
        private SceneObject? stored;

        public override string? name { get; set; }

        public override SceneObject? actor
        {
            get => ResolveActor(stored);
            set => stored = value;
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
