using FleetEngine;

namespace FleetClient.Tests.Boot;

/// <summary>Message boxes, texts and platform callbacks of the startup screens.</summary>
public sealed class LoaderScreenTests : IDisposable
{
    private readonly StartRig rig = new();

    public LoaderScreenTests()
    {
        rig.Until(() => StartRig.IsInGame);
        rig.Host.RunFrames(2);
    }

    public void Dispose() => rig.Dispose();

    [Fact]
    public void NewestMessageBoxIsInFrontOfOlderOnes()
    {
        var older = MessageBox.Show("", "one", null, "ok");
        var newer = MessageBox.Show("title", "two\\nlines", null, "ok", "no");
        Assert.Equal("two\nlines", StartRig.Box);
        Assert.True(older is { Visible: true, gameObject.Active: false });
        newer.OnClickNo();
        Assert.Equal(("one", false), (StartRig.Box, newer.ok));
        Assert.Contains("提", StartRig.FindLabel("Title"));
        older.OnClickOk();
        Assert.Equal("", StartRig.Box);
    }

    [Fact]
    public void MessageBoxCallbackMayShowAnotherBox()
    {
        var heard = new List<string>();
        MessageBox.Show("", "first", _ => MessageBox.Show("", "second", _ => heard.Add("second"), "ok"), "ok");
        StartRig.Press("BtnRight");
        Assert.Equal("second", StartRig.Box);
        StartRig.Press("BtnRight");
        Assert.Equal(["second"], heard);
        Assert.Equal(1, StartRig.BoxCount);
        MessageBox.Show("", "third", null, "ok", forceNew: true).Close();
        Assert.Equal(2, StartRig.BoxCount);
        MessageBox.Dispose();
        Assert.Equal(0, StartRig.BoxCount);
    }

    [Fact]
    public void MissingStartupTextShowsItsId() => Assert.Equal("读取文本异常(read exc):99", LocalTextConfig.GetText(99));

    [Fact]
    public void BoldTextEffectDuplicatesBoldLetters()
    {
        var canvas = UiKit.Canvas("Texts");
        var label = UiKit.Text(canvas, "");
        var effect = label.Owner.AddComponent<BoldTextEffect>();
        effect.SetText("x<b>yz</b>w");
        Assert.Equal("xyzw", label.Text);

        var mesh = new UiMesh();
        for (var letter = 0; letter < 4; letter++)
        {
            mesh.AddQuad(new Rect(letter, 0, 1, 1), default, new Color32(1, 2, 3));
        }

        effect.ModifyMesh(mesh);
        var moved = Enumerable.Range(0, mesh.Count).Where(i => mesh.Vertices[i].Color != new Color32(1, 2, 3));
        Assert.Equal(Enumerable.Range(6, 12), moved);
        Assert.Equal(36, mesh.Count);
    }

    [Fact]
    public void PlatformCallbacksRunSynchronously()
    {
        var heard = new List<string>();
        var sdk = QuorvexSdk.Instance;
        sdk.Login(heard.Add);
        sdk.Logout(heard.Add);
        sdk.Pay("", null);
        Assert.Equal("1", Orv.JsonHelper.FromJson<QuorvexLoginData>(heard[0])!.status);
        Assert.Equal("""{"status":"1"}""", heard[1]);
        Assert.Equal("", sdk.GetDeviceInfo("1"));

        sdk.LoginEvent = null;
        SceneObject.Find(QuorvexSdkCallBack.GAMEOBJECT)!.SendMessage("LoginCallBack", "{}");
        Assert.Equal("LoginEvent object is null", rig.Host.Lines.Last());
        Assert.Same(sdk, QuorvexSdk.Instance);
    }
}
