/*
 * Checks how a UIReference maps names to objects and components below its panel, and how it hands
 * them to scripts. The constructor builds the same small tree for each test: a button that also
 * carries a text, a text field, and an inner list with its own UIReference and a text field of the
 * same name. The tests then assign Names or fill UIInfoList, and read the entries back through the
 * lookup methods.
 */
using CustomUI;
using FleetEngine;

namespace FleetClient.Tests.Ui;

public sealed class ReferenceTests : IDisposable
{
    private readonly UiFixture ui = new();
    private readonly SceneObject panel;
    private readonly UIReference references;

    public ReferenceTests()
    {
        panel = ui.Add<Canvas>("panel", default).Owner;
        references = panel.AddComponent<UIReference>();
        // The inner list is added first and holds its own txtName, so a depth-first search that
        // entered inner templates would meet that one before the panel's.
        var list = ui.Add<UIReference>("list", default, references);
        ui.Add<TextCus>("txtName", default, list);
        ui.Add<ButtonCus>("btnClose", default, references).Owner.AddComponent<TextCus>();
        ui.Add<TextCus>("txtName", default, references);
    }

    public void Dispose() => ui.Dispose();

    [Fact]
    public void NamesFindTheMainComponentOutsideInnerTemplates()
    {
        // A plain name picks the main component, here the button rather than the text beside it. A
        // suffix after the colon picks another one: RectTransform yields the UiRect.
        references.Names = ["list", "btnClose", "txtName:RectTransform"];
        Assert.Same(panel.Transform.Find("list")!.GetComponent<UIReference>(), references.GetComponentByName("list"));
        Assert.IsType<ButtonCus>(references.GetComponentByName("btnClose"));
        Assert.Same(panel.Transform.Find("txtName")!.GetComponent<UiRect>(), references.GetComponentByName("txtName"));
        Assert.Throws<FormatException>(() => references.Names = ["btnOpen"]);
        // This name was registered above and is refused as a duplicate, because assigning Names
        // adds to the held entries instead of replacing them.
        Assert.Throws<FormatException>(() => references.Names = ["btnClose"]);
        Assert.Throws<FormatException>(() => references.Names = ["txtName:SliderCus"]);
    }

    [Fact]
    public void CopiedPanelReferencesItsOwnComponents()
    {
        references.Names = ["btnClose"];
        var copy = SceneObject.Instantiate(panel, ui.Canvas.Transform).GetComponent<UIReference>()!;
        Assert.Same(copy.Transform.Find("btnClose")!.Owner, copy.GetSceneObject("btnClose"));
        Assert.Same(copy.Transform.Find("btnClose")!.GetComponent<ButtonCus>(), copy.GetComponentByName("btnClose"));
    }

    [Fact]
    public void ReplacedComponentIsFoundAgain()
    {
        references.Names = ["btnClose"];
        var originalButton = references.GetComponentByName("btnClose");
        EngineObject.DestroyNow(originalButton);
        // The entry outlives its component: the object is still found by name, and the next lookup
        // picks up the new button.
        var newButton = references.GetSceneObject("btnClose")!.AddComponent<ButtonCus>();
        Assert.Same(newButton, references.GetComponentByName("btnClose"));
        EngineObject.DestroyNow(newButton);
        Assert.Null(references.GetComponentByName("btnClose"));
        ui.Host.ExpectError("btnClose 对应组件 ButtonCus 不存在, parent:panel");
    }

    [Fact]
    public void MissingReferencesReturnDefaults()
    {
        Assert.Equal((0f, Color.White), (references.GetFloatByName("speed"), references.GetColorByName("titleColor")));
        // The condition is false only if the call reports failure and also leaves zero in the out
        // value.
        Assert.False(references.TryGetFloatByName("speed", out var number) || number != 0f);
        Assert.Null(references.GetComponentByName("speed") ?? (object?)references.GetSceneObject("speed"));
    }

    [Fact]
    public void ScriptsReceiveAllReferencesInOneTable()
    {
        references.UIInfoList.Add(new UIInfo(ComponentType.ColorValue, "titleColor", new Color(0f, 1f, 0f)));
        references.UIInfoList.Add(new UIInfo(ComponentType.NumberValue, "speed", 2.5f));
        // This entry has no object, so GetTable logs an error for it even with isLog set to false,
        // yet still delivers the others.
        references.UIInfoList.Add(new UIInfo { m_keyName = "lost", m_componentName = "ImageCus" });
        references.Names = ["btnClose"];
        using var machine = new ScriptMachine();
        machine.Run("ui = {}"u8, "@test.lua");
        var table = machine.GetGlobal<ScriptTable>("ui")!;
        references.GetTable(table, isLog: false);

        Assert.Equal(("00FF00FF", 2.5f), (table.Get<string>("titleColorHex"), table.Get<float>("speed")));
        Assert.Same(references.GetComponentByName("btnClose"), table.Get<ButtonCus>("btnClose"));
        Assert.Same(panel, table.Get<SceneObject>("gameObject"));
        ui.Host.ExpectError("path = 【canvas/panel】, name =【lost】, component = 【ImageCus】, m_go为null");
    }
}
