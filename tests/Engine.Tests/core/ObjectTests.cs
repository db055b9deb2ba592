/*
 * Checks the life cycle of scene objects, how they are found, scene changes and transform
 * arithmetic. Destroy takes effect in two stages: searches stop finding the object at once, but it
 * leaves the hierarchy only when a frame runs, so tests look before and after host.RunFrames.
 * Refused operations don't throw; they log an error, which the test then claims with ExpectError.
 * The host is created for each test and disposed after it.
 */
using System.Numerics;

namespace FleetEngine.Tests;

public sealed class ObjectTests : IDisposable
{
    private readonly TestHost host = TestHost.Create();

    public void Dispose() => host.Dispose();

    [Fact]
    public void DestroyedObjectIsHiddenAtOnceAndDetachedAtFrameEnd()
    {
        var parent = new SceneObject("parent");
        var child = new SceneObject("child", parent.Transform) { Tag = "mark" };
        var probe = child.AddComponent<Probe>();
        child.Transform.LocalPosition = Vector3.One;
        EngineObject.Destroy(child);
        // Destroying an object twice must be harmless.
        EngineObject.Destroy(child);

        Assert.False(EngineObject.Exists(child));
        Assert.False(EngineObject.Exists(probe));
        Assert.Null(SceneObject.Find("child"));
        Assert.Null(SceneObject.FindWithTag("mark"));
        Assert.Null(parent.Transform.Find("child"));
        Assert.Null(parent.GetComponentInChildren<Probe>(includeInactive: true));
        // Until the frame ends the child still counts and keeps its position, although the
        // searches above no longer return it.
        Assert.Equal(1, parent.Transform.ChildCount);
        Assert.Equal(Vector3.One, child.Transform.Position);

        host.RunFrames();
        Assert.Equal(0, parent.Transform.ChildCount);
        // Writing to a destroyed object has no effect and doesn't throw. Reading gives zero, an
        // empty name and false.
        child.Transform.Position = Vector3.One;
        probe.Enabled = true;
        Assert.Equal((Vector3.Zero, "", false), (child.Transform.Position, child.Name, child.Active));
    }

    [Fact]
    public void DestroyNowRemovesAComponentAtOnce()
    {
        var sceneObject = new SceneObject("a");
        var destroyedProbe = sceneObject.AddComponent<Probe>();
        EngineObject.DestroyNow(destroyedProbe);
        var replacement = sceneObject.AddComponent<Probe>();
        Assert.Same(replacement, sceneObject.GetComponent<Probe>());
        // The transform counts as a component too, so two remain: it and the new probe.
        Assert.Equal(2, sceneObject.Components.Count);
    }

    [Fact]
    public void ChildrenMovedDuringDestructionFollowTheirNewParent()
    {
        var parent = new SceneObject("parent");
        var child = new SceneObject("child", parent.Transform);
        var other = new SceneObject("other");
        EngineObject.Destroy(parent);
        // A component added after Destroy still goes down with its object.
        var lateProbe = parent.AddComponent<Probe>();
        child.Transform.SetParent(null);
        other.Transform.SetParent(parent.Transform);
        host.RunFrames();

        Assert.False(EngineObject.Exists(lateProbe));
        // What counts is the hierarchy at the time of Destroy: the child is destroyed although it
        // was moved out, and the other object survives although it was moved in.
        Assert.Equal((true, false), (child.IsDestroyed, other.IsDestroyed));
        // A destroyed parent can't take children, so the object stays at the root, where the path
        // "/other" finds it.
        other.Transform.SetParent(parent.Transform);
        Assert.Same(other, SceneObject.Find("/other"));
        Assert.False(EngineObject.Exists(parent.AddComponent<Probe>()));

        EngineObject.Destroy(other.Transform);
        host.ExpectError("The transform of other can't be destroyed alone");
        Assert.Same(other, SceneObject.Find("/other"));
    }

    [Fact]
    public void OnlySomeSearchesFindInactiveObjects()
    {
        var root = new SceneObject("root");
        // Only the middle object is switched off. The inner one is inactive through its parent,
        // which is enough to hide it from the searches below.
        var inactiveObject = new SceneObject("off", root.Transform) { Active = false, Tag = "off" };
        var innerObject = new SceneObject("inner", inactiveObject.Transform);
        innerObject.AddComponent<Probe>();

        Assert.Null(SceneObject.Find("inner"));
        Assert.Null(SceneObject.Find("root/off"));
        Assert.Null(SceneObject.FindWithTag("off"));
        Assert.Null(SceneObject.FindComponent<Probe>());
        Assert.Null(innerObject.GetComponentInParent<Probe>());
        Assert.Null(root.GetComponentInChildren<Probe>());
        Assert.Null(root.Transform.FindRecursive("inner", includeInactive: false));

        // Searches that start from a transform do return inactive objects, unless includeInactive
        // is false.
        Assert.Same(innerObject.Transform, root.Transform.Find("off/inner"));
        Assert.Same(inactiveObject.Transform, root.Transform.GetChild(0));
        Assert.Same(innerObject.Transform, root.Transform.FindRecursive("inner"));
        Assert.NotNull(root.GetComponentInChildren<Probe>(includeInactive: true));
        root.SetLayerWithChildren(5);
        Assert.Equal(5, innerObject.Layer);

        inactiveObject.Active = true;
        Assert.Same(inactiveObject, SceneObject.FindWithTag("off"));
        Assert.Same(innerObject, SceneObject.Find("off/inner"));
        Assert.Same(innerObject, SceneObject.Find("/root/off/inner"));
        // A leading slash ties the path to the root, and "off" isn't a root object. Without the
        // slash, "off/inner" matches further down.
        Assert.Null(SceneObject.Find("/off/inner"));
        Assert.NotNull(innerObject.GetComponent("Probe"));
    }

    [Fact]
    public void SceneLoadKeepsOnlyPersistentObjects()
    {
        Scenes.Register(new SceneSource("Next", "scenes/next", () => _ = new SceneObject("new")));
        var unloadCount = 0;
        Scenes.Unloaded += _ => unloadCount++;
        var persistent = new SceneObject("kept");
        persistent.KeepAcrossScenes();
        // The part is created under the persistent object and then detached. It must still outlive
        // the scene change.
        new SceneObject("part", persistent.Transform).Transform.SetParent(null);
        _ = new SceneObject("old");

        var loadRequest = Scenes.LoadAsync("scenes/next")!;
        loadRequest.AllowActivation = false;
        host.RunFrames(5);
        // Without permission to activate, loading stops at 0.9 and the old scene stays in place.
        Assert.Equal((0.9f, false), (loadRequest.Progress, loadRequest.IsDone));
        Assert.NotNull(SceneObject.Find("old"));

        loadRequest.AllowActivation = true;
        host.RunFrames();
        Assert.True(loadRequest.IsDone);
        Assert.Equal(("Next", 1), (Scenes.Current.Name, unloadCount));
        Assert.Null(SceneObject.Find("old"));
        Assert.NotNull(SceneObject.Find("/kept"));
        Assert.NotNull(SceneObject.Find("/part"));
        Assert.NotNull(SceneObject.Find("new"));

        Assert.Null(Scenes.LoadAsync("nowhere"));
        host.ExpectError("Unknown scene 'nowhere'.");
    }

    [Fact]
    public void WorldPositionSurvivesANewParent()
    {
        var parent = new SceneObject("parent").Transform;
        parent.Position = new Vector3(10, 0, 0);
        parent.LocalEuler = new Vector3(0, 90, 0);
        parent.LocalScale = new Vector3(2);
        var child = new SceneObject("child").Transform;
        child.Position = new Vector3(1, 2, 3);
        child.SetParent(parent);

        AssertNear(new Vector3(1, 2, 3), child.Position);
        // The parent's scale of 2 is compensated in the child, so its size in the world stays the
        // same.
        AssertNear(Vector3.One, child.LossyScale);
        AssertNear(Vector3.UnitZ, child.Forward);
        // The flag stays set until it is cleared by hand. Moving the parent alone must set it
        // again.
        child.HasChanged = false;
        parent.Position += Vector3.UnitY;
        Assert.True(child.HasChanged);
        AssertNear(new Vector3(1, 3, 3), child.Position);
        child.LocalPosition = Vector3.UnitZ;
        // The local (0, 0, 1) is doubled by the parent's scale, turned by 90 degrees to (2, 0, 0)
        // and added to the parent's position (10, 1, 0).
        AssertNear(new Vector3(12, 1, 0), child.Position);
        Assert.Equal("parent/child", child.Path);

        // A cycle in the hierarchy is refused with an error.
        parent.SetParent(child);
        host.ExpectError("can't be its own parent");
    }

    [Fact]
    public void ZeroLengthDirectionsDoNotRotate()
    {
        var transform = new SceneObject("a").Transform;
        transform.Euler = new Vector3(10, 20, 30);
        var previousRotation = transform.Rotation;
        transform.Forward = Vector3.Zero;
        // Looking at its own position gives a direction of length zero, from which no rotation can
        // be computed, so the old one stays.
        transform.LookAt(transform.Position);
        Assert.Equal(previousRotation, transform.Rotation);
        // The default quaternion has four zeros and is no rotation, so the transform takes the
        // identity instead.
        transform.Rotation = default;
        Assert.Equal(Quaternion.Identity, transform.Rotation);
    }

    private static void AssertNear(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 1e-4f, $"{actual} instead of {expected}");
}
