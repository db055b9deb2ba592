/*
 * Checks the two ways of putting a blurred picture behind a panel. The constructor builds a UI
 * camera with a 1920 by 1080 target and an image to receive the picture; a test adds a blur
 * component, runs a frame and inspects both. The tests also check that the camera or the blur is
 * off again after the capture.
 */
using FleetEngine;

namespace FleetClient.Tests.Ui;

public sealed class SceneBlurTests : IDisposable
{
    private readonly TestHost host = TestHost.Create();
    private readonly RawImageCus image;
    private readonly Camera camera;

    public SceneBlurTests()
    {
        // The camera sits at Main/Cameras/UICamera. The mask test gives MaskEffect an image but no
        // camera, so the effect depends on this scene layout.
        var cameras = new SceneObject("Cameras", new SceneObject("Main").Transform);
        camera = new SceneObject("UICamera", cameras.Transform).AddComponent<Camera>();
        camera.Target = new RenderTexture(1920, 1080);
        image = new SceneObject("image", UiKit.Canvas("canvas").Transform).AddComponent<RawImageCus>();
    }

    public void Dispose() => host.Dispose();

    /// <summary>
    /// A radius of 4 is meant for 1080 by 1920. Half that size gives 2 and double gives 8, so the
    /// blur looks equally strong.
    /// </summary>
    [Theory]
    [InlineData(540f, 960f, 2f)]
    [InlineData(1080f, 1920f, 4f)]
    [InlineData(2160f, 3840f, 8f)]
    public void BlurRadiusScalesWithResolution(float width, float height, float expectedRadius) =>
        Assert.Equal(expectedRadius, BlurEffectLayer.ScaleWithResolution(4f, width, height));

    [Fact]
    public void BlurredBackgroundIsCapturedOnceAndDisablesItsCamera()
    {
        var callCount = 0;
        var blur = camera.Owner.AddComponent<BlurEffectLayer>();
        (blur.m_camera, blur.m_rawImage) = (camera, image);
        (blur.m_efficientBlurShader, blur.Downsample) = (Shader.Find("Hidden/PyramidBlur"), -1);
        // A second camera with a greater depth renders later in the same frame. It must still
        // finish after the first one has been disabled by its blur.
        var nextCamera = new SceneObject("next").AddComponent<Camera>();
        (nextCamera.Target, nextCamera.Depth) = (new RenderTexture(8, 8), 1f);
        var finishedCameras = new List<Camera>();
        Camera.Finished += finishedCameras.Add;
        host.RunFrames();
        Assert.Equal((1920, false, false), (image.Picture!.Width, camera.Enabled, blur.Enabled));
        Assert.Equal([camera, nextCamera], finishedCameras);

        // Asks for a new capture. The image is transparent until then, so the old picture isn't
        // seen, and the callback must run once even though two frames pass.
        blur.ResetMask(() => callCount++, isClearBlur: true);
        Assert.Equal(0f, image.Color.A);
        host.RunFrames(2);
        Assert.Equal((1, 1f, false), (callCount, image.Color.A, camera.Enabled));
    }

    [Fact]
    public void MaskCapturesABlurredPictureOfTheUi()
    {
        // The blur starts disabled and must be disabled again after the mask has used it.
        camera.Owner.AddComponent<RapidBlurEffect>().Enabled = false;
        camera.GetComponent<RapidBlurEffect>()!.CurShader = Shader.Find("Hidden/RapidBlur");
        var mask = new SceneObject("mask").AddComponent<MaskEffect>();
        mask.rawImage = image;
        host.RunFrames();
        // The picture is a quarter of the camera target in each direction: 1920 / 4 and 1080 / 4.
        Assert.Equal((480, 270), (image.Picture!.Width, image.Picture.Height));
        Assert.True(image.IsActiveAndEnabled);
        Assert.False(camera.GetComponent<RapidBlurEffect>()!.Enabled);
        EngineObject.Destroy(mask);
        host.RunFrames();
    }
}
