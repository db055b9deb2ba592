/*
 * Checks message boxes, label effects and SDK callbacks after a full client start. The constructor
 * waits until the rig has reached the game, so each test begins with the startup flow finished.
 * Message boxes are held in static state: StartRig.Box gives the text of the one in front, and
 * MessageBoxCount also includes closed boxes kept for reuse.
 */
using FleetEngine;

namespace FleetClient.Tests.Boot;

/// <summary>Message boxes, texts and platform callbacks of the startup screens.</summary>
public sealed class LoaderScreenTests : IDisposable
{
    private readonly StartRig rig = new();

    public LoaderScreenTests()
    {
        rig.WaitUntil(() => StartRig.IsInGame);
        rig.Host.RunFrames(2);
    }

    public void Dispose() => rig.Dispose();

    [Fact]
    public void NewestMessageBoxIsInFrontOfOlderOnes()
    {
        var olderBox = MessageBox.Show("", "one", null, "ok");
        // The text holds a backslash and an n, not a line break; the box has to convert them.
        var newerBox = MessageBox.Show("title", "two\\nlines", null, "ok", "no");
        Assert.Equal("two\nlines", StartRig.Box);
        // The older box is still open, but its object is inactive while the newer one covers it.
        Assert.True(olderBox is { Visible: true, gameObject.Active: false });
        newerBox.OnClickNo();
        Assert.Equal(("one", false), (StartRig.Box, newerBox.ok));
        // The older box was given an empty title, so a default title appears.
        Assert.Contains("提", StartRig.GetLabelText("Title"));
        olderBox.OnClickOk();
        Assert.Equal("", StartRig.Box);
    }

    [Fact]
    public void MessageBoxCallbackMayShowAnotherBox()
    {
        var clicks = new List<string>();
        // The first box must be free before its callback runs, because the second box reuses it
        // and the count stays at 1.
        MessageBox.Show("", "first", _ => MessageBox.Show("", "second", _ => clicks.Add("second"), "ok"), "ok");
        StartRig.Press("BtnRight");
        Assert.Equal("second", StartRig.Box);
        StartRig.Press("BtnRight");
        Assert.Equal(["second"], clicks);
        Assert.Equal(1, StartRig.MessageBoxCount);
        // forceNew skips the reuse, so the count rises to 2 and stays there after Close.
        MessageBox.Show("", "third", null, "ok", forceNew: true).Close();
        Assert.Equal(2, StartRig.MessageBoxCount);
        MessageBox.Dispose();
        Assert.Equal(0, StartRig.MessageBoxCount);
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
            // Each letter gets the same known colour, so that vertices recoloured by the effect
            // can be found.
            mesh.AddQuad(new Rect(letter, 0, 1, 1), default, new Color32(1, 2, 3));
        }

        effect.ModifyMesh(mesh);
        var changedVertices = Enumerable.Range(0, mesh.Count).Where(i => mesh.Vertices[i].Color != new Color32(1, 2, 3));
        // A letter has 6 vertices. The recoloured ones are 6 to 17, two letters' worth right after
        // x. The total is 4 * 6 plus 2 * 6 for the bold copies, which makes 36.
        Assert.Equal(Enumerable.Range(6, 12), changedVertices);
        Assert.Equal(36, mesh.Count);
    }

    [Fact]
    public void PlatformCallbacksRunSynchronously()
    {
        var calls = new List<string>();
        var sdk = QuorvexSdk.Instance;
        sdk.Login(calls.Add);
        sdk.Logout(calls.Add);
        sdk.Pay("", null);
        // No frame has run since the calls, so both replies must have arrived before Login and
        // Logout returned.
        Assert.Equal("1", Orv.JsonHelper.FromJson<QuorvexLoginData>(calls[0])!.status);
        Assert.Equal("""{"status":"1"}""", calls[1]);
        Assert.Equal("", sdk.GetDeviceInfo("1"));

        // Without a handler, an incoming callback must only be logged.
        sdk.LoginEvent = null;
        SceneObject.Find(QuorvexSdkCallBack.GAMEOBJECT)!.SendMessage("LoginCallBack", "{}");
        Assert.Equal("LoginEvent object is null", rig.Host.Lines.Last());
        Assert.Same(sdk, QuorvexSdk.Instance);
    }
}
