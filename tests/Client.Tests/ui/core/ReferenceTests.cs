using CustomUI;
using FleetEngine;

namespace FleetClient.Tests.Ui;

public sealed class ReferenceTests : IDisposable
{
    private readonly UiFixture ui = new();
    private readonly SceneObject panel;
    private readonly UIReference parts;

    public ReferenceTests()
    {
        panel = ui.Add<Canvas>("panel", default).Owner;
        parts = panel.AddComponent<UIReference>();
        var list = ui.Add<UIReference>("list", default, parts);
        ui.Add<TextCus>("txtName", default, list);
        ui.Add<ButtonCus>("btnClose", default, parts).Owner.AddComponent<TextCus>();
        ui.Add<TextCus>("txtName", default, parts);
    }

    public void Dispose() => ui.Dispose();

    [Fact]
    public void NamesFindTheMainComponentOutsideInnerTemplates()
    {
        parts.Names = ["list", "btnClose", "txtName:RectTransform"];
        Assert.Same(panel.Transform.Find("list")!.GetComponent<UIReference>(), parts.GetComponentByName("list"));
        Assert.IsType<ButtonCus>(parts.GetComponentByName("btnClose"));
        Assert.Same(panel.Transform.Find("txtName")!.GetComponent<UiRect>(), parts.GetComponentByName("txtName"));
        Assert.Throws<FormatException>(() => parts.Names = ["btnOpen"]);
        Assert.Throws<FormatException>(() => parts.Names = ["btnClose"]);
        Assert.Throws<FormatException>(() => parts.Names = ["txtName:SliderCus"]);
    }

    [Fact]
    public void CopiedPanelReferencesItsOwnComponents()
    {
        parts.Names = ["btnClose"];
        var copy = SceneObject.Instantiate(panel, ui.Canvas.Transform).GetComponent<UIReference>()!;
        Assert.Same(copy.Transform.Find("btnClose")!.Owner, copy.GetSceneObject("btnClose"));
        Assert.Same(copy.Transform.Find("btnClose")!.GetComponent<ButtonCus>(), copy.GetComponentByName("btnClose"));
    }

    [Fact]
    public void ReplacedComponentIsFoundAgain()
    {
        parts.Names = ["btnClose"];
        var before = parts.GetComponentByName("btnClose");
        EngineObject.DestroyNow(before);
        var after = parts.GetSceneObject("btnClose")!.AddComponent<ButtonCus>();
        Assert.Same(after, parts.GetComponentByName("btnClose"));
        EngineObject.DestroyNow(after);
        Assert.Null(parts.GetComponentByName("btnClose"));
        ui.Host.ExpectError("btnClose 对应组件 ButtonCus 不存在, parent:panel");
    }

    [Fact]
    public void MissingReferencesReturnDefaults()
    {
        Assert.Equal((0f, Color.White), (parts.GetFloatByName("speed"), parts.GetColorByName("titleColor")));
        Assert.False(parts.TryGetFloatByName("speed", out var num) || num != 0f);
        Assert.Null(parts.GetComponentByName("speed") ?? (object?)parts.GetSceneObject("speed"));
    }

    [Fact]
    public void ScriptsReceiveAllReferencesInOneTable()
    {
        parts.UIInfoList.Add(new UIInfo(ComponentType.ColorValue, "titleColor", new Color(0f, 1f, 0f)));
        parts.UIInfoList.Add(new UIInfo(ComponentType.NumberValue, "speed", 2.5f));
        parts.UIInfoList.Add(new UIInfo { m_keyName = "lost", m_componentName = "ImageCus" });
        parts.Names = ["btnClose"];
        using var machine = new ScriptMachine();
        machine.Run("ui = {}"u8, "@test.lua");
        var table = machine.GetGlobal<ScriptTable>("ui")!;
        parts.GetTable(table, isLog: false);

        Assert.Equal(("00FF00FF", 2.5f), (table.Get<string>("titleColorHex"), table.Get<float>("speed")));
        Assert.Same(parts.GetComponentByName("btnClose"), table.Get<ButtonCus>("btnClose"));
        Assert.Same(panel, table.Get<SceneObject>("gameObject"));
        ui.Host.ExpectError("path = 【canvas/panel】, name =【lost】, component = 【ImageCus】, m_go为null");
    }
}
