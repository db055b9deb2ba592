/*
 * Checks SceneObject.Instantiate, which copies an object with its children and components.
 * References to something inside the copied tree must point to the counterpart in the copy, while
 * references to the outside stay as they are. Holder carries such references in several shapes: a
 * field, properties, a dictionary, an array of nested records and a list of structs. It also
 * records what its OnCreated callback sees, which shows whether the references were in place by
 * then.
 */
using System.Numerics;

namespace FleetEngine.Tests;

public sealed class CopyTests : IDisposable
{
    private readonly TestHost host = TestHost.Create();

    public void Dispose() => host.Dispose();

    [Fact]
    public void CopyRemapsInnerReferencesAndKeepsOuterOnes()
    {
        var external = new SceneObject("outside");
        var original = new SceneObject("panel") { Tag = "hud", Layer = 5 };
        // The child is inactive, moved and has a disabled component, so that the copy can be
        // checked for state that differs from the defaults.
        var child = new SceneObject("child", original.Transform) { Active = false };
        child.Transform.LocalPosition = new Vector3(1, 2, 3);
        var holder = original.AddComponent<Holder>();
        var childHolder = child.AddComponent<Holder>();
        childHolder.Enabled = false;
        holder.Inside = childHolder;
        holder.Outside = external;
        holder.Any = child.Transform;
        holder.ByName["child"] = child;
        // The inner Part is reachable only through Next of the outer one, so the copy has to
        // follow nested objects and not just array elements.
        holder.Parts = [new Part("a", child) { Next = new Part("b", external) }];
        holder.Pairs = [new Pair("child", child), new Pair("outside", external)];
        holder.Runtime = 7;

        // Instantiating below the outside object makes it the parent of the copy. It still counts
        // as outside, because only the copied tree decides what is remapped.
        var copy = SceneObject.Instantiate(original, external.Transform);
        var copiedHolder = copy.GetComponent<Holder>()!;
        var copiedChild = copy.Transform.GetChild(0).Owner;

        Assert.Equal(("panel", "hud", 5), (copy.Name, copy.Tag, copy.Layer));
        Assert.Equal(("outside/panel/child", false, new Vector3(1, 2, 3)),
            (copiedChild.ToString(), copiedChild.Active, copiedChild.Transform.LocalPosition));
        Assert.Same(copiedChild.GetComponent<Holder>(), copiedHolder.Inside);
        Assert.False(copiedHolder.Inside!.Enabled);
        Assert.Same(external, copiedHolder.Outside);
        Assert.Same(copiedChild.Transform, copiedHolder.Any);
        Assert.Same(copiedChild, copiedHolder.ByName["child"]);
        // Pair is a record struct, so the lists are compared by the names and targets of their
        // elements.
        Assert.Equal([new Pair("child", copiedChild), new Pair("outside", external)], copiedHolder.Pairs);
        Assert.Equal(("a", copiedChild), (copiedHolder.Parts[0].Name, copiedHolder.Parts[0].Target));
        Assert.Equal(("b", external), (copiedHolder.Parts[0].Next!.Name, copiedHolder.Parts[0].Next!.Target));
        // Runtime lacks the Authored attribute, so the copy has the default 0 and not the 7 of the
        // original.
        Assert.Equal(0, copiedHolder.Runtime);

        // The original is unchanged and shares no collection with its copy.
        copiedHolder.ByName.Clear();
        copiedHolder.Parts[0].Next!.Name = "changed";
        Assert.Same(child, holder.ByName["child"]);
        Assert.Equal("b", holder.Parts[0].Next!.Name);
    }

    [Fact]
    public void CopyIsCompleteBeforeItsCallbacksRun()
    {
        var original = new SceneObject("a") { Active = false };
        original.AddComponent<Holder>().Inside = new SceneObject("b", original.Transform).AddComponent<Holder>();
        original.Active = true;
        // The list is static and may hold entries from activating the original or from other
        // tests. Clearing it here leaves only those of the copy.
        Holder.SeenWhenCreated.Clear();

        var copy = SceneObject.Instantiate(original.GetComponent<Holder>()!);
        // The outer Holder is created first and already sees the copied inner one. The inner
        // Holder has no Inside, hence the null. Were references set after the callbacks, the first
        // entry would be null too.
        Assert.Equal([copy.Inside, null], Holder.SeenWhenCreated);
    }

    [Fact]
    public void AnObjectCanBeCopiedIntoItself()
    {
        var original = new SceneObject("a");
        var child = new SceneObject("b", original.Transform);
        var copy = SceneObject.Instantiate(original, child.Transform);
        Assert.Equal("a/b/a", copy.ToString());
        // The copy's own "b" is empty: the tree is copied as it was before the copy was attached
        // below it. Otherwise the copy would contain itself.
        Assert.Equal(0, copy.Transform.GetChild(0).ChildCount);
    }

    [Fact]
    public void RequiredComponentsAreCopiedOnce()
    {
        var original = new SceneObject("a");
        original.AddComponent<Image>().Color = Color.Red;
        UiRect.Of(original).PlaceAt(new Vector2(0, 1), new Vector2(10, -20), new Vector2(300, 80));
        var copy = SceneObject.Instantiate(original);

        // The whole list is compared, so a second UiRect or a changed order fails the test.
        Assert.Equal(
            [typeof(Transform), typeof(Image), typeof(UiRect)], copy.Components.Select(part => part.GetType()));
        Assert.Equal(new Vector2(10, -20), UiRect.Of(copy).AnchoredPosition);
        Assert.Equal(new Vector2(300, 80), UiRect.Of(copy).Size);
        Assert.Equal(Color.Red, copy.GetComponent<Image>()!.Color);
    }

    private sealed class Holder : Component
    {
        public static readonly List<Holder?> SeenWhenCreated = [];

        /// <summary>
        /// The attribute is on the field and not on the property Outside, so this covers copying of
        /// private fields.
        /// </summary>
        [Authored]
        private SceneObject? hidden;

        [Authored]
        public Holder? Inside { get; set; }

        [Authored]
        public EngineObject? Any { get; set; }

        /// <summary>
        /// The private setter must not keep the dictionary from being copied.
        /// </summary>
        [Authored]
        public Dictionary<string, SceneObject> ByName { get; private set; } = [];

        [Authored]
        public Part[] Parts { get; set; } = [];

        [Authored]
        public List<Pair> Pairs { get; set; } = [];

        public SceneObject? Outside
        {
            get => hidden;
            set => hidden = value;
        }

        public int Runtime { get; set; }

        protected override void OnCreated() => SeenWhenCreated.Add(Inside);
    }

    private readonly record struct Pair(string Name, SceneObject Target);

    private sealed record Part(string Name, SceneObject Target)
    {
        /// <summary>
        /// Replaces the init-only property of the record with a settable one, so that the test can
        /// change a copied Part afterwards.
        /// </summary>
        public string Name { get; set; } = Name;

        public Part? Next { get; set; }
    }
}
