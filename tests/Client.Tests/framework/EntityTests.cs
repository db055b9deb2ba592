/*
 * Checks the entity tree by building small trees below the framework's scene, then moving, reusing
 * or disposing their parts. The nested entity classes are the test material, and the nested
 * systems write what happens to them into the static list of calls, whose order the tests compare.
 * The constructor clears that list, as it outlives the instance that xUnit creates for each test.
 * Errors raised inside systems are logged, not thrown to the test, and are therefore checked
 * through ExpectError.
 */
using Orv;

namespace FleetClient.Tests.Framework;

/// <summary>The entity tree: components, children, moving and disposal order.</summary>
public sealed class EntityTests : System.IDisposable
{
    /// <summary>
    /// Static because the nested systems write to it and have no reference to the test instance.
    /// </summary>
    private static readonly List<string> calls = [];
    private readonly TestFramework framework = new(typeof(EntityTests));

    public EntityTests() => calls.Clear();

    public void Dispose() => framework.Dispose();

    [Fact]
    public void DisposedEntityDisposesComponentsAndChildrenFirst()
    {
        var parent = framework.Scene.AddChild<Node, string>("parent");
        parent.AddComponent<Part>();
        parent.AddChild<Node, string>("child").AddComponent<Part>();
        parent.Dispose();
        parent.Dispose();

        // Components go first, then children, and the entity's own destroy system runs last. The
        // zeros show that both collections are already empty by then, and the second Dispose adds
        // nothing.
        Assert.Equal(["Part of parent", "Part of child", "child 0 0", "parent 0 0"], calls);
        Assert.True(parent.IsDisposed);
        Assert.Null(parent.Domain);
        Assert.Empty(framework.Scene.Children);
    }

    [Fact]
    public void DuplicateComponentIsRejected()
    {
        var node = framework.Scene.AddChild<Node, string>("node");
        var part = node.AddComponent<Part>();
        // Counted before the failing call to show that the rejected component is not left
        // registered.
        var entityCount = EventSystem.Instance.Entities.Count;

        var error = Assert.Throws<InvalidOperationException>(() => node.AddComponent<Part>());

        Assert.Equal($"entity already has component: {typeof(Part).FullName}", error.Message);
        Assert.Equal(entityCount, EventSystem.Instance.Entities.Count);
        Assert.Same(part, node.GetOrAddComponent<Part>());
        Assert.Equal(node.Id, part.Id);
        // Components are stored by their exact type, so a subclass can sit beside its base class,
        // and removing Part leaves SpecialPart in place.
        node.AddComponent<SpecialPart>();
        node.RemoveComponent<Part>();
        Assert.Null(node.GetComponent<Part>());
        Assert.NotNull(node.GetComponent<SpecialPart>());
    }

    [Fact]
    public void MovedEntityKeepsItsInstanceIdAndChildren()
    {
        var zoneScene = EntitySceneFactory.CreateScene(3, SceneType.Zone, "zone", framework.Scene);
        var node = framework.Scene.AddChild<Node, string>("node");
        var part = node.AddComponent<Part>();
        var childScene = EntitySceneFactory.CreateScene(4, SceneType.Current, "below", node);
        var id = node.InstanceId;

        node.Parent = zoneScene;

        // The zone follows the new parent, also for the component, while the instance id stays
        // valid for those who hold it.
        Assert.Equal((id, 3, 3), (node.InstanceId, node.DomainZone(), part.DomainZone()));
        // A scene is its own domain, so it keeps zone 4 although the node above it moved to zone
        // 3.
        Assert.Equal(4, childScene.DomainZone());
        Assert.Null(framework.Scene.GetChild<Node>(node.Id));
        // Setting the same parent again is only logged and does not throw.
        node.Parent = zoneScene;
        framework.ExpectError("重复设置了Parent: Node parent: Scene");

        // A component that becomes a child of another entity must be removed from its old owner, which would dispose it
        // otherwise.
        var other = framework.Scene.AddChild<Node, string>("other");
        part.Parent = other;
        node.Dispose();
        Assert.False(part.IsDisposed);
        Assert.Same(part, other.GetChild<Part>(part.Id));
    }

    [Fact]
    public void InvalidParentThrowsAndChangesNothing()
    {
        var node = framework.Scene.AddChildWithId<Node, string>(5, "node");
        var other = framework.Scene.AddChild<Node, string>("other");
        // The same id may occur under different parents; the clash arises only when both would be
        // children of one parent.
        var duplicate = other.AddChildWithId<Node, string>(5, "rival");

        Assert.Equal("cant set parent null: Node", GetErrorMessage(() => node.Parent = null));
        Assert.Equal("cant set parent self: Node", GetErrorMessage(() => node.Parent = node));
        Assert.Equal("domain cant set null: Node", GetErrorMessage(() => node.Domain = null));
        // The created part belongs to no tree and has no domain, so nothing can be attached to it.
        Assert.Equal(
            "cant set parent because parent domain is null: Node Part",
            GetErrorMessage(() => node.ComponentParent = Entity.Create(typeof(Part), false)));
        Assert.Throws<ArgumentException>(() => duplicate.Parent = framework.Scene);
        // The duplicate id must be noticed before the entity leaves its old parent, or it would
        // end up in neither place.
        Assert.Same(other, duplicate.Parent);
        Assert.Same(duplicate, other.GetChild<Node>(5));

        static string GetErrorMessage(Action action) => Assert.Throws<InvalidOperationException>(action).Message;
    }

    [Fact]
    public void DuplicateUnitIdIsReported()
    {
        // The type and config id of the existing unit appear in the logged message, which is
        // written in addition to the exception.
        framework.Scene.AddChildWithId<Unit>(9).ConfigId = 31;

        Assert.Throws<ArgumentException>(() => framework.Scene.AddChildWithId<Unit>(9));

        framework.ExpectError("重复实体添加实体，旧实体Id：9, type: Orv_None, configId: 31");
    }

    [Fact]
    public void SceneCannotBeAddedToADisposedParent()
    {
        var parent = EntitySceneFactory.CreateScene(1, SceneType.Zone, "parent", framework.Scene);
        parent.Dispose();
        Assert.Throws<InvalidOperationException>(
            () => EntitySceneFactory.CreateScene(1, SceneType.Current, "late", parent));
    }

    [Fact]
    public void DestroySystemMayMoveSiblingsButNotAddChildren()
    {
        var parent = framework.Scene.AddChild<Node, string>("parent");
        parent.AddChild<SiblingMover>();
        var movedSibling = parent.AddChild<Node, string>("saved");
        // While the parent is being disposed, the mover's destroy system takes the sibling to the
        // root scene, which saves it. It then tries to add a child to the parent, whose domain is
        // already null, and that error is logged.
        parent.Dispose();

        framework.ExpectError("cant set parent because parent domain is null: Node Node");
        Assert.False(movedSibling.IsDisposed);
        Assert.Same(framework.Scene, movedSibling.Parent);
    }

    [Fact]
    public void OwnerSystemsAreNotifiedOfComponents()
    {
        // An entity made with new instead of AddChild runs its deserialize system when it gets its
        // parent. The id is set first because a parent finds its children by id.
        var owner = new Listener { Id = 7, Parent = framework.Scene };
        var part = owner.AddComponent<Pooled>();
        Assert.Same(part, owner.GetComponent<Pooled>());
        Assert.Same(part, owner.GetOrAddComponent<Pooled>());
        owner.RemoveComponent(part);
        owner.RemoveComponent<Pooled>();

        // GetComponent and GetOrAddComponent each notify the owner once. Removing does not, and
        // removing an absent component does nothing.
        Assert.Equal(["is read back", "gets Pooled", "shows Pooled", "shows Pooled"], calls);
        Assert.True(part.IsDisposed);
    }

    [Fact]
    public void ReusedEntityHasNewIdsAndOldFields()
    {
        var firstEntity = framework.Scene.AddChild<Pooled>(true);
        firstEntity.SavedValue = "old";
        var (id, instanceId) = (firstEntity.Id, firstEntity.InstanceId);
        firstEntity.Dispose();
        // A disposed entity is not handed out again at once; it becomes available only after the
        // next frame.
        Assert.NotSame(firstEntity, framework.Scene.AddChild<Pooled>(true));
        framework.Frame();
        var reusedEntity = framework.Scene.AddChild<Pooled>(true);

        Assert.Same(firstEntity, reusedEntity);
        Assert.NotEqual((id, instanceId), (reusedEntity.Id, reusedEntity.InstanceId));
        // Reuse does not reset the fields of a class, so an entity taken from the pool can still
        // hold values of its previous life.
        Assert.Equal(("old", false, true), (reusedEntity.SavedValue, reusedEntity.IsEnabled, reusedEntity.IsFromPool));
    }

    [Fact]
    public void SceneIsItsOwnDomainAndCancelsItsToken()
    {
        var scene = EntitySceneFactory.CreateScene(7, SceneType.Zone, "alone");
        var isCancelled = false;
        scene.CancellationToken.Add(() => isCancelled = true);

        // Without a parent argument the scene is its own parent.
        Assert.Same(scene, scene.Parent);
        Assert.Same(scene, scene.Domain);
        scene.Dispose();
        scene.Dispose();

        Assert.True(scene.CancellationToken.IsCancel());
        // Disposing marks the token as cancelled but does not run the callbacks added to it.
        Assert.False(isCancelled);
    }

    private sealed class Node : Entity, IAwake<string>, IDestroy
    {
        public string Label { get; set; } = "";
    }

    private class Part : Entity, IDestroy;

    private sealed class SpecialPart : Part;

    private sealed class Pooled : Entity
    {
        public string SavedValue { get; set; } = "";
    }

    private sealed class SiblingMover : Entity, IDestroy;

    private sealed class Listener : Entity, IDeserialize, IAddComponent, IGetComponent;

    private sealed class NodeAwakeSystem : AwakeSystem<Node, string>
    {
        protected override void Awake(Node self, string label) => self.Label = label;
    }

    private sealed class NodeDestroySystem : DestroySystem<Node>
    {
        /// <summary>
        /// Records both counts to show whether components and children were removed before this
        /// call.
        /// </summary>
        protected override void Destroy(Node self) =>
            calls.Add($"{self.Label} {self.Components.Count} {self.Children.Count}");
    }

    private sealed class PartDestroySystem : DestroySystem<Part>
    {
        /// <summary>
        /// Needs the owner to be reachable still; its label in the result proves that a component
        /// is destroyed before its link to the owner is cut.
        /// </summary>
        protected override void Destroy(Part self) => calls.Add($"Part of {self.GetParent<Node>()?.Label}");
    }

    private sealed class ListenerDeserializeSystem : DeserializeSystem<Listener>
    {
        protected override void Deserialize(Listener self) => calls.Add("is read back");
    }

    private sealed class ListenerAddComponentSystem : AddComponentSystem<Listener>
    {
        protected override void AddComponent(Listener self, Entity component) => calls.Add($"gets {component}");
    }

    private sealed class ListenerGetComponentSystem : GetComponentSystem<Listener>
    {
        protected override void GetComponent(Listener self, Entity component) => calls.Add($"shows {component}");
    }

    private sealed class SiblingMoverDestroySystem : DestroySystem<SiblingMover>
    {
        protected override void Destroy(SiblingMover self)
        {
            // Copied to an array because setting Parent removes the sibling from the collection
            // being walked.
            foreach (var sibling in self.Parent!.Children.Values.OfType<Node>().ToArray())
            {
                sibling.Parent = Game.Scene;
            }

            // Throws, as the parent has lost its domain, so this has to remain the last statement.
            self.Parent.AddChild<Node, string>("late");
        }
    }
}
