/*
 * Checks how prefab and scene files are turned into object trees, and how they are reported when
 * they are wrong. Tests add files first; Start then writes the package and starts the engine once,
 * so a file added after the first Start or Load is not seen. Loading gives a template that belongs
 * to no scene, and SceneObject.Instantiate makes the live copy from it. Widget is the component
 * most templates use: its Authored properties cover the kinds of values a file can set, and its
 * static members record what OnCreated saw.
 */
using System.Numerics;
using System.Runtime.Loader;

namespace FleetEngine.Tests;

public sealed class TemplateTests : IDisposable
{
    private readonly PackageFiles files = new();
    /// <summary>
    /// Stays null until Start, because the package has to be complete before the engine is created.
    /// </summary>
    private TestHost? host;

    public void Dispose() => host?.Dispose();

    /// <summary>In a scene, the template would be destroyed with it while others still copy it.</summary>
    [Fact]
    public void DerivedTemplateIsInNoScene()
    {
        Add("Part.prefab", """{ "Widget": {} }""");
        Add("Panel.prefab", """{ "template": "Part" }""");
        Assert.False(Load<SceneObject>("Panel").IsInScene);
    }

    [Fact]
    public void TemplateDefinesChildrenComponentsAndMembers()
    {
        Add("Note.txt", "text");
        // This Part has no widget of its own, only one on its child "inner". The panel reaches
        // that child through "within" to change single members.
        Add("Part.prefab", """{ "children": [{ "name": "inner", "Widget": { "Number": 1, "Text": "old" } }] }""");
        // References are written as paths. "./a/b" starts at the object itself, "/a" at the root,
        // ".." is the parent and "#marked" finds an object by its id. The suffix ":Widget" selects
        // a component. Comments and trailing commas are part of the test.
        Add("Panel.prefab", """
            {
              // Comments are welcome.
              "layer": "Ignore Raycast", "tag": "hud",
              "Widget": {
                "Number": 2.5, "Mode": "Second", "Color": "#FF000080", "Size": [3, 4],
                "Curve": [[0, 0], [2, 4]],
                "Note": "Note",
                "Target": "./a/b", "Other": "#marked", "Any": "/a:Widget",
                "Entries": [{ "Key": "x", "Target": "/a", "Value": 7 }],
                "Table": { "First": "./a", "Second": null },
              },
              "children": [
                {
                  "name": "a", "active": false, "position": [1, 2, 3], "rotation": [0, 90, 0], "scale": 2,
                  "Widget": [{ "Target": ".." }, { "enabled": false }],
                  "children": [{ "name": "b", "id": "marked", "Widget": {} }],
                },
                { "template": "Part", "within": { "inner": { "Widget": { "Text": "new", "Target": "." } } } },
              ],
            }
            """);
        var template = Load<SceneObject>("Panel");
        // The counter is static, so it is reset after loading and counts only what the
        // instantiation creates.
        Widget.CreatedCount = 0;
        var panel = SceneObject.Instantiate(template);
        var widget = panel.GetComponent<Widget>()!;
        var a = panel.Transform.Find("a")!;

        Assert.Equal(("Panel", "hud", Layers.IgnoreRays), (panel.Name, panel.Tag, panel.Layer));
        Assert.Equal((2.5f, Mode.Second, new Vector2(3, 4)), (widget.Number, widget.Mode, widget.Size));
        // The last two hex digits are the alpha value: 80 is 128.
        Assert.Equal(new Color32(255, 0, 0, 128), (Color32)widget.Color);
        // The curve is a straight line from (0, 0) to (2, 4), so 1.5 gives 1.5 * 4 / 2 = 3.
        Assert.Equal(3f, widget.Curve!.Evaluate(1.5f), 5);
        Assert.Equal("text", widget.Note!.Text);
        Assert.Same(a.GetChild(0).Owner, widget.Target);
        // Other has the type Widget although its path names an object, so the component is looked
        // up on that object.
        Assert.Same(a.GetChild(0).GetComponent<Widget>(), widget.Other);
        Assert.Same(a.GetComponent<Widget>(), widget.Any);
        Assert.Equal(new Entry("x", a.Owner) { Value = 7 }, Assert.Single(widget.Entries));
        Assert.Equal((a.Owner, null), (widget.Table[Mode.First], widget.Table[Mode.Second]));

        Assert.Equal((new Vector3(1, 2, 3), new Vector3(2)), (a.LocalPosition, a.LocalScale));
        Assert.Equal(90f, a.LocalEuler.Y, 3);
        Assert.Same(panel, a.GetComponent<Widget>()!.Target);
        // The array in the file adds two widgets to "a". Index 0 is the Transform, so index 2 is
        // the second widget, the disabled one.
        Assert.False(((Component)a.Owner.Components[2]).Enabled);

        // The child has no name in the file and is therefore called "Part", after its template.
        var innerPart = panel.Transform.Find("Part/inner")!;
        var changedWidget = innerPart.GetComponent<Widget>()!;
        // Only the members named in "within" change: Number keeps the 1 from Part, while Text and
        // Target are replaced. The "." there means "inner", the owner of the widget, and not the
        // panel.
        Assert.Equal((1f, "new", innerPart.Owner), (changedWidget.Number, changedWidget.Text, changedWidget.Target));
        // The override belongs to the panel. The shared Part template must keep its old text.
        Assert.Equal("old", Load<SceneObject>("Part").GetComponentInChildren<Widget>(true)!.Text);

        // OnCreated runs only for active components of the copy, and never for the template.
        Assert.Equal(2, Widget.CreatedCount);
        Assert.Null(SceneObject.Find("Panel/a"));
    }

    [Fact]
    public void EngineComponentsWinNameConflicts()
    {
        Add("Thing.prefab", """{ "Widget": {}, "SpriteRenderer": {}, "Layout": {} }""");
        var sceneObject = Load<SceneObject>("Thing");
        // The qualified name is needed, as SpriteRenderer alone would mean the nested class of
        // this test. The engine's class must win for that name, while Layout must give the nested
        // one.
        Assert.NotNull(sceneObject.GetComponent<FleetEngine.SpriteRenderer>());
        Assert.NotNull(sceneObject.GetComponent<Layout>());
    }

    /// <summary>A second copy of the assembly may be loaded while component classes are searched.</summary>
    [Fact]
    public void CopyInAnotherLoadContextDoesNotHideComponents()
    {
        // Only a collectible context can be unloaded again.
        var loadContext = new AssemblyLoadContext("beside", isCollectible: true);
        loadContext.LoadFromAssemblyPath(typeof(Widget).Assembly.Location);
        Assert.Null(ObjectTypes.FindType("Unknown")); // an unknown name searches all new assemblies
        // By now the second assembly has been searched and offers a Widget of its own. The type in
        // use must still be the one found.
        Assert.Equal(typeof(Widget), ObjectTypes.FindType(nameof(Widget)));
        loadContext.Unload();
    }

    [Fact]
    public void DerivedTemplateKeepsItsOwnName()
    {
        Add("Window.prefab", "{}");
        Add("Settings.prefab", """{ "template": "Window" }""");
        // A file that derives from a template is named after itself, unlike an unnamed child,
        // which takes the name of its template.
        Assert.Equal("Settings", Load<SceneObject>("Settings").Name);
    }

    [Fact]
    public void TemplatesWithoutLayerInheritThatOfTheParent()
    {
        Add("Row.prefab", """
            { "Camera": { "CullingMask": "Default, Ignore Raycast" }, "children": [{}, { "layer": "Water" }] }
            """);
        Add("Panel.prefab", """{ "children": [{ "template": "Row" }], "layer": "Ignore Raycast" }""");
        // Layer 4 gets its name before the templates are loaded, since Row refers to it by name.
        Layers.SetName(4, "Water");
        var panel = SceneObject.Instantiate(Load<SceneObject>("Panel")).Transform;
        // The order is panel, row, then the two children of the row. Layer 2 passes down from the
        // panel to whatever sets no layer, and "Water" stays 4. The panel's "layer" follows its
        // "children" in the file and must still apply to them.
        Assert.Equal([2, 2, 2, 4], GetLayers(panel));
        // Default is layer 0 and Ignore Raycast is layer 2, so bits 0 and 2 are set.
        Assert.Equal(0b101, panel.GetChild(0).GetComponent<Camera>()!.CullingMask);

        // The parent is the "Water" object, so a fresh copy of the template takes over layer 4
        // throughout.
        var row = SceneObject.Instantiate(Load<SceneObject>("Row"), panel.GetChild(0).GetChild(1)).Transform;
        Assert.Equal([4, 4, 4], GetLayers(row));

        // Copies of objects in a scene keep their layer; only copies of templates take over that of the parent.
        row.Owner.SetLayerWithChildren(Layers.Default);
        Assert.Equal([0, 0, 0], GetLayers(SceneObject.Instantiate(row.Owner, panel).Transform));

        static int[] GetLayers(Transform transform) =>
            [.. transform.Owner.GetComponentsInChildren<Transform>(true).Select(static below => below.Owner.Layer)];
    }

    [Fact]
    public void TemplateMembersMayComeInAnyOrder()
    {
        // Here members come before those they depend on: Value before Maximum or Options, and
        // OffsetMax before OffsetMin and Pivot. Setting them one by one in file order could limit
        // a value too early.
        Add("Panel.prefab", """
            {
              "children": [
                { "Slider": { "Value": 40, "Maximum": 100 } },
                { "Dropdown": { "Value": 2, "Options": [{ "Text": "a" }, { "Text": "b" }, { "Text": "c" }] } },
                { "Slider": { "Value": 40, "Maximum": 10 } },
                { "RectTransform": { "OffsetMax": [30, 40], "OffsetMin": [10, 20], "Pivot": [0, 0] } }
              ]
            }
            """);
        // Instantiating twice also checks a copy made from a copy, where the same dependencies
        // between members apply.
        var panel = SceneObject.Instantiate(SceneObject.Instantiate(Load<SceneObject>("Panel"))).Transform;
        Assert.Equal(40f, panel.GetChild(0).GetComponent<Slider>()!.Value);
        Assert.Equal(2, panel.GetChild(1).GetComponent<Dropdown>()!.Value);
        // The limit still holds once all members are set: 40 is cut to the maximum of 10.
        Assert.Equal(10f, panel.GetChild(2).GetComponent<Slider>()!.Value);
        // "RectTransform" is accepted as a name for UiRect, in files and in GetComponent.
        var rect = Assert.IsType<UiRect>(panel.GetChild(3).Owner.GetComponent("RectTransform"));
        // The size is OffsetMax minus OffsetMin, (30 - 10, 40 - 20) = (20, 20). With the pivot at
        // (0, 0), the position is the lower corner (10, 20).
        Assert.Equal((new Vector2(10f, 20f), new Vector2(20f, 20f)), (rect.AnchoredPosition, rect.Size));
    }

    [Fact]
    public void TemplateErrorsAreLoggedWithLineNumbers()
    {
        // The faults are spread over different lines and kinds. Reading has to go on after each of
        // them, as one message must list them all. Adding a line here shifts the numbers expected
        // below.
        Add("Bad.prefab", """
            {
              "Widget": {
                "Numbr": 1,
                "Mode": "Third",
                "Note": "Missing",
                "Entries": [
                  { "Key": "x" },
                  { "Target": "/nowhere" }
                ]
              },
              "Unknown": {},
              "colour": 1,
              "template": "Bad"
            }
            """);
        Add("Cut.prefab", "{\n\"name\": ");
        Start();
        Assert.Null(ApplicationAssets.Load<SceneObject>("Bad"));
        Assert.Null(ApplicationAssets.Load<SceneObject>("Cut"));
        host!.ExpectError("'Cut.prefab' can't be loaded: line 2: invalid JSON");
        host.ExpectError("it references itself");
        var logLine = host.Lines.Single(logLine => logLine.Contains("'Bad.prefab' can't be loaded: line 13"));
        foreach (var error in new[]
        {
            "line 3: Widget has no member 'Numbr'", "line 4: expected one of First, Second", "line 5: it references 'Missing'",
            "line 8: object '/nowhere' not found", "line 11: Component 'Unknown' is unknown",
            "line 12: unknown key 'colour'",
        })
        {
            Assert.Contains(error, logLine);
        }

        host.ExpectError("line 13");
    }

    /// <summary>
    /// The cases are a root that is no object, a child that is a number, a name that is null and a
    /// component that is a number.
    /// </summary>
    [Theory]
    [InlineData("[1]", 1)]
    [InlineData("{ \"children\": [\n5] }", 2)]
    [InlineData("{\n\"name\": null }", 2)]
    [InlineData("{\n\"Widget\": 5 }", 2)]
    public void WrongJsonTypesAreLoggedWithLineNumbers(string text, int line)
    {
        Add("Bad.prefab", text);
        // An empty object is valid as a prefab, as other tests here show, but not as a scene.
        Add("Empty.scene", "{}");
        Start();
        Assert.Null(ApplicationAssets.Load<SceneObject>("Bad"));
        // The scene is loaded while frames run, so its error appears only after RunFrames.
        Scenes.Load("Empty");
        host!.RunFrames();
        host.ExpectError($"'Bad.prefab' can't be loaded: line {line}: ");
        host.ExpectError("'Empty.scene' can't be loaded: line 1: ");
    }

    [Fact]
    public void SceneIsCompleteBeforeTheFirstCallback()
    {
        Add("Part.prefab", "{}");
        // "a" refers to an object that comes later in the file and is itself built from a
        // template. The reference can be resolved only when the whole tree exists.
        Add("Battle.scene", """
            {
              "children": [
                { "name": "a", "Widget": { "Target": "/b/c" }, "children": [{ "name": "Battle" }] },
                { "name": "b", "children": [{ "name": "c", "template": "Part" }] }
              ]
            }
            """);
        Start();
        Scenes.Load("Battle");
        host!.RunFrames(2);
        Assert.Equal("Battle", Scenes.Current.Name);
        Assert.Equal("b/c", SceneObject.Find("a")!.GetComponent<Widget>()!.Target!.ToString());
        Assert.True(SceneObject.Find("b/c")!.ActiveInHierarchy);
        // OnCreated stored this name, so Target was already set when the callback ran.
        Assert.Equal("c", Widget.LastTargetName);
    }

    [Fact]
    public void UnloadUnusedReleasesOnlyUnreferencedAssets()
    {
        Add("Kept.txt", "a");
        Add("Left.txt", "b");
        Start();
        var referenced = ApplicationAssets.Load<TextAsset>("Kept");
        // The asset is loaded in a separate method so that no strong reference to it stays behind
        // in this one, where it could keep the asset alive.
        var unreferenced = LoadWeakReference("Left");
        ApplicationAssets.UnloadUnused();
        // Using the variable after the unload also keeps the first asset referenced until then.
        Assert.Same(referenced, ApplicationAssets.Load<TextAsset>("Kept"));
        Assert.False(unreferenced.IsAlive);

        static WeakReference LoadWeakReference(string name) => new(ApplicationAssets.Load<TextAsset>(name));
    }

    private void Add(string path, string text) => files.Add(path, text);

    private T Load<T>(string name) where T : EngineObject
    {
        Start();
        return ApplicationAssets.Load<T>(name)!;
    }

    /// <summary>
    /// Later calls keep the running engine, so a test may call Load repeatedly and compare the
    /// objects.
    /// </summary>
    private void Start() => host ??= files.StartEngine();

    private enum Mode
    {
        First,
        Second,
    }

    private sealed record Entry(string Key, SceneObject? Target)
    {
        public int Value { get; init; }
    }

    /// <summary>
    /// Shares its name with an engine component on purpose of the name conflict test.
    /// </summary>
    private sealed class SpriteRenderer : Component;

    private sealed class Layout : Component;

    private sealed class Widget : Component
    {
        /// <summary>
        /// Static, and so shared by all tests of the class: a test that reads it has to reset it
        /// first.
        /// </summary>
        public static int CreatedCount { get; set; }

        public static string? LastTargetName { get; private set; }

        [Authored]
        public float Number { get; set; }

        [Authored]
        public string Text { get; set; } = "";

        [Authored]
        public Mode Mode { get; set; }

        [Authored]
        public Color Color { get; set; }

        [Authored]
        public Vector2? Size { get; set; }

        [Authored]
        public Curve? Curve { get; set; }

        [Authored]
        public TextAsset? Note { get; set; }

        [Authored]
        public SceneObject? Target { get; set; }

        [Authored]
        public Widget? Other { get; set; }

        [Authored]
        public EngineObject? Any { get; set; }

        [Authored]
        public List<Entry> Entries { get; set; } = [];

        [Authored]
        public Dictionary<Mode, SceneObject?> Table { get; set; } = [];

        /// <summary>
        /// Records the state at the time of the callback, which a check made later could not tell
        /// apart from references filled in afterwards.
        /// </summary>
        protected override void OnCreated()
        {
            CreatedCount++;
            LastTargetName = Target?.Name;
        }
    }
}
