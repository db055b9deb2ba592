/*
 * Draws small scenes in a real window of 160 by 90 pixels and checks the colours that come back.
 * CreateWindow starts a host with the desktop window and graphics, AddCamera and AddSquare build
 * the scene, and RenderAndReadScreen runs a frame and reads the picture. GetPixel then finds the
 * pixel for a world position through the same camera. The host has to be created first, because
 * shaders, textures and static drawing calls need its device. Tests leave the image without a
 * camera or objects as plain background as far as nothing covers it.
 */
using System.Numerics;
using FleetEngine.Desktop;

namespace FleetEngine.Tests;

/// <summary>Tests that need a real graphics device.</summary>
public sealed class WindowTests
{
    /// <summary>
    /// Differs from the colours drawn by the tests, so an uncovered pixel cannot be mistaken for a
    /// drawn one.
    /// </summary>
    private static readonly Color32 background = new(20, 40, 200);

    [WindowFact]
    public void EveryShaderCompiles()
    {
        using var host = CreateWindow();
        // Shaders under Tests/ are left out, because other tests add them to the same static
        // library and one of them is broken on purpose.
        foreach (var name in ShaderLibrary.Names.Where(static name => !name.StartsWith("Tests/")))
        {
            foreach (var pass in Shader.Find(name).Passes)
            {
                pass.GetProgram(DrawingSystem.Current, []);
            }
        }
    }

    /// <summary>The shader clock wraps around every few hours, so that floats stay precise. Players must not see it.</summary>
    [WindowFact]
    public void ShadersLookTheSameWhenTheirClockWraps()
    {
        // Seconds between each picture and the moment of the wrap. It has to be short, so that
        // normal animation hardly changes the image.
        const double ShortTime = 0.001;
        using var host = CreateWindow();
        AddCamera();
        var random = new Random(1);
        var noise = new Texture(8, 8);
        noise.Write([.. Enumerable.Range(0, 64).Select(_ => new Color32((byte)random.Next(256), 0, 0))]);
        // Numbered after filtering, so the grid has no gaps. Number 23 is in column 3 and row 2,
        // at (-1.5, 0); the squares are 0.8 wide at a spacing of 1 and do not overlap.
        foreach (var (i, name) in ShaderLibrary.Names
            .Where(static name => !name.StartsWith("Hidden/") && !name.StartsWith("Tests/")).Index())
        {
            var material = new Material(Shader.Find(name));
            material.SetTexture("_MainTex", noise);
            AddSquare(material, new Vector3((i % 10) - 4.5f, (i / 10) - 2f, 0), 0.4f);
        }

        host.RunFrames(2); // until all textures are uploaded
        // A single long frame brings the clock to 14,199.999 seconds. The next one lasts 0.002
        // seconds and ends at 14,200.001, so the two pictures are from either side of 14,200.
        host.RunFrames(1, 14_200 - ShortTime - Clock.Now);
        var previousPicture = Graphics.ReadScreen();
        host.RunFrames(1, 2 * ShortTime);
        // The three channel differences of a pixel may add up to 12 out of 765, which leaves room
        // for rounding and the motion within 0.002 seconds.
        Assert.All(previousPicture.Pixels.Zip(Graphics.ReadScreen().Pixels), static pixel => Assert.InRange(
            Math.Abs(pixel.First.R - pixel.Second.R) + Math.Abs(pixel.First.G - pixel.Second.G)
                + Math.Abs(pixel.First.B - pixel.Second.B),
            0, 12));
    }

    [WindowFact]
    public void BrokenShaderLogsItsLineAndShowsThePlaceholder()
    {
        using var host = CreateWindow();
        // The unknown name is in the sixth line of this text. The log has to give that line,
        // whatever the engine puts in front of the source before compiling it.
        ShaderLibrary.Add("Wrong.glsl", """
            #pragma shader Tests/Wrong
            #pragma vertex
            void main() { gl_Position = ToClip(position); }
            #pragma fragment
            void main() {
                result = vec4(nothing);
            }
            """);
        AddCamera();
        AddSquare(new Material(Shader.Find("Tests/Wrong")), Vector3.Zero, 10);
        host.RunFrames();

        host.ExpectError("Wrong.glsl(6)");
        // The square covers the whole centre of the window, pixel (80, 45), so the placeholder's
        // colour must be there instead of the background.
        Assert.Equal(new Color32(255, 0, 199), RenderAndReadScreen(host)[80, 45]);
    }

    [WindowFact]
    public void TexturesOfNewMaterialAreRightInTheFirstFrame()
    {
        using var host = CreateWindow();
        // Takes red from one texture and green from the other, so the result is yellow only if
        // both are loaded and bound to the right names. Swapped textures would give black.
        ShaderLibrary.Add("Pair.glsl", """
            #pragma shader Tests/Pair
            uniform sampler2D _MainTex;
            uniform sampler2D _OtherTex;
            #pragma vertex
            void main() { gl_Position = ToClip(ToWorld(position)); }
            #pragma fragment
            void main() { result = vec4(texture(_MainTex, vec2(0.5)).r, texture(_OtherTex, vec2(0.5)).g, 0.0, 1.0); }
            """);
        AddCamera();
        var material = new Material(Shader.Find("Tests/Pair"));
        material.SetTexture("_MainTex", new Texture(new Picture(1, 1, [new Color32(255, 0, 0)])));
        material.SetTexture("_OtherTex", new Texture(new Picture(1, 1, [new Color32(0, 255, 0)])));
        AddSquare(material, Vector3.Zero, 10);
        // This is the first frame of the test. An extra frame before it would hide textures that
        // arrive late.
        Assert.Equal(new Color32(255, 255, 0), RenderAndReadScreen(host)[80, 45]);
    }

    [WindowFact]
    public void CameraImageRespectsDepthLayersAndOrientation()
    {
        using var host = CreateWindow();
        var camera = AddCamera();

        // Checks that the image is upright, nearer objects hide others, and layers outside the culling mask are missing.
        AddSquare(CreateMaterial(Color.Red), new Vector3(-2, 2, 5), 1);
        // Added before the white square at the same x and y, but nearer to the camera, so that it
        // has to win by its distance and not by the order of creation.
        AddSquare(CreateMaterial(Color.Green), new Vector3(2, -2, 1), 1);
        AddSquare(CreateMaterial(Color.White), new Vector3(2, -2, 4), 1);
        var group = new SceneObject("group");
        AddSquare(CreateMaterial(Color.White), new Vector3(2, 2, 5), 1, group.Transform);
        // Has to follow the creation of the child, because it sets the layer of the children
        // present at the time.
        group.SetLayerWithChildren(9);
        camera.CullingMask = ~(1 << 9);

        var picture = RenderAndReadScreen(host);
        // There is no square at (-2, -2), so an image turned upside down would show the background
        // here.
        Assert.Equal(new Color32(255, 0, 0), GetPixel(camera, picture, new Vector3(-2, 2, 5)));
        Assert.Equal(new Color32(0, 255, 0), GetPixel(camera, picture, new Vector3(2, -2, 1)));
        Assert.Equal(background, GetPixel(camera, picture, new Vector3(2, 2, 5)));
        Assert.Equal(background, GetPixel(camera, picture, Vector3.Zero));
    }

    [WindowFact]
    public void TextureCopiesAreNotFlipped()
    {
        using var host = CreateWindow();
        Color32[] colors = [new(255, 0, 0), new(0, 255, 0), new(0, 0, 255), new(255, 255, 0)];
        // Point filtering keeps the four colours unmixed when 2 by 2 pixels are enlarged to 8 by
        // 8.
        var sourceTexture = new Texture(new Picture(2, 2, colors)) { Filter = TextureFilter.Point };
        var target = new RenderTexture(8, 8, hasDepth: true);
        Graphics.Copy(sourceTexture, target);
        var copy = target.Read();
        // Each source pixel fills a block of 4 by 4, and 1 and 6 lie inside the blocks. The
        // samples are listed in the order of the source's pixels, so a flip in either direction
        // changes the result.
        Assert.Equal(sourceTexture.Pixels, [copy[1, 1], copy[6, 1], copy[1, 6], copy[6, 6]]);

        // Copying the camera's image to a temporary texture and back must not flip it.
        var camera = AddCamera();
        camera.Target = target;
        var commands = new CommandList();
        PropertyId textureId = "kept";
        // The commands save the camera's image, cover it with the four colours and bring it back.
        // If the last copy did nothing, pixel (1, 1) would be red.
        commands.GetTemporary(textureId, 8, 8);
        commands.Copy(ImageSource.Current, ImageSource.Temporary(textureId));
        commands.Copy(sourceTexture, ImageSource.Current);
        commands.Copy(ImageSource.Temporary(textureId), ImageSource.Current);
        camera.AddCommands(commands);
        host.RunFrames();
        Assert.Equal(background, target.Read()[1, 1]);

        camera.RemoveCommands(commands);
        // With its camera off, the target must keep its last image through another frame.
        camera.Enabled = false;
        host.RunFrames();
        Assert.Equal(background, target.Read()[6, 6]);
    }

    [WindowFact]
    public void MultisampledTargetsHaveSmoothEdges()
    {
        using var host = CreateWindow();
        var camera = AddCamera();
        AddSquare(CreateMaterial(Color.White), Vector3.Zero, 3);
        // Tilted edges cut through pixels. Edges along the pixel rows could fall between them and
        // leave nothing to blend.
        camera.Transform.Euler = new Vector3(0, 0, 20);
        // With one sample a pixel is either inside or outside the square, so no mixed colours
        // appear. With four, part of the 4096 pixels along the edge must be mixed.
        Assert.Equal(0, CountBlendedPixels(1));
        Assert.InRange(CountBlendedPixels(4), 20, 400);

        // Creates a new target for each sample count and counts the pixels that are neither
        // background nor white.
        int CountBlendedPixels(int samples)
        {
            var target = new RenderTexture(64, 64, hasDepth: true, samples: samples);
            camera.Target = target;
            host.RunFrames();
            return target.Read().Pixels.Count(static pixel => pixel != background && pixel != Color32.White);
        }
    }

    [WindowFact]
    public void MeshParticlesAreTintedInOneDrawCall()
    {
        using var host = CreateWindow();
        var camera = AddCamera();
        var particles = new SceneObject("particles").AddComponent<ParticleSystem>();
        (particles.Main.Color, particles.Main.Speed, particles.Main.Size) = (Color.Red, 0f, 3f);
        // Without a shape and with speed 0, the five particles stay at the origin, where the pixel
        // is read.
        particles.Shape.Enabled = false;
        particles.Emission.Bursts.Add(new ParticleBurst { Count = 5f });
        particles.Renderer.Meshes = [BuiltInMeshes.Cube];
        particles.Renderer.SharedMaterial = CreateMaterial(Color.White);
        // Lets the burst come out before the frame that is checked.
        host.RunFrames();

        // The material is white, so red can come only from the particles' own colour.
        Assert.Equal(new Color32(255, 0, 0), GetPixel(camera, RenderAndReadScreen(host), Vector3.Zero));
        // Five cubes drawn one by one would count as 5.
        Assert.Equal(1, Graphics.DrawCallCount);
    }

    [WindowFact]
    public void ImmediateShapesAreDrawnOverTheCameraImage()
    {
        using var host = CreateWindow();
        var camera = AddCamera();
        // At z = -1 the square is nearer to the camera than the quad at z = 0, so a depth test
        // would keep it white.
        AddSquare(CreateMaterial(Color.White), new Vector3(2, 0, -1), 1);
        var material = new Material(Shader.Find("Hidden/ShapeDrawer"));
        Camera.Finished += DrawQuad;
        var picture = RenderAndReadScreen(host);
        // The event is static, so a handler left behind would also run for the cameras of other
        // tests.
        Camera.Finished -= DrawQuad;

        Assert.Equal(new Color32(255, 0, 0), GetPixel(camera, picture, new Vector3(-2, 0, 0)));
        Assert.Equal(new Color32(255, 0, 0), GetPixel(camera, picture, new Vector3(2, 0, 0)));

        void DrawQuad(Camera finished)
        {
            // A quad over both halves. Without a depth test it also covers the nearer square.
            material.SetInt("_ZTest", 0);
            // Enlarges the corners from 1 to 4 units, so the quad covers both x = -2 and x = 2.
            // Each Push needs its Pop, or the scale would stay in force for later shapes.
            ImmediateDrawing.Push(Matrix4x4.CreateScale(4));
            ImmediateDrawing.Color = Color.Red;
            // The corners go round the edge of the quad; a crosswise order would fold it.
            foreach (var corner in (ReadOnlySpan<Vector3>)[new(-1, -1, 0), new(-1, 1, 0), new(1, 1, 0), new(1, -1, 0)])
            {
                ImmediateDrawing.Add(corner);
            }

            ImmediateDrawing.Draw(finished, ImmediatePrimitive.Quads, material);
            ImmediateDrawing.Pop();
        }
    }

    [WindowFact]
    public void MipmapsAverageTheTexture()
    {
        using var host = CreateWindow();
        var checkerboard = new Texture(64, 64) { Filter = TextureFilter.Trilinear };
        var pixels = new Color32[64 * 64];
        for (var i = 0; i < pixels.Length; i++)
        {
            // Adding the row number shifts each row by one pixel. Without it, the even width of 64
            // would give stripes: pixel 0 is white and pixel 64, above it, black.
            pixels[i] = (i + i / 64) % 2 == 0 ? Color32.White : new Color32(0, 0, 0);
        }

        var target = new RenderTexture(4, 4);
        // Uses the texture once while it is empty. The second copy is then right only if Write
        // also renews the smaller levels, not just the full size.
        Graphics.Copy(checkerboard, target);
        checkerboard.Write(pixels);
        Graphics.Copy(checkerboard, target);
        // Each target pixel stands for 16 by 16 texture pixels, half of them white, so the average
        // is near 127. Reading single pixels instead would give 0 or 255.
        Assert.All(target.Read().Pixels, static pixel => Assert.InRange(pixel.R, 120, 135));
    }

    [WindowFact]
    public void NestedMasksShowOnlyTheirIntersection()
    {
        using var host = CreateWindow();
        AddCamera();
        Graphics.Add(new MaskedSquares());
        var picture = RenderAndReadScreen(host);

        // Two overlapping masks, each 60 pixels wide. The square is visible only where they overlap.
        Assert.Equal(background, picture[25, 45]);
        Assert.Equal(new Color32(255, 255, 255), picture[60, 45]);
        Assert.Equal(background, picture[95, 45]);
    }

    /// <summary>Without text in the clipboard, the window library reports the same error as without OpenGL.</summary>
    [WindowFact]
    public void EmptyClipboardDoesNotEndTheApplication()
    {
        using var host = CreateWindow();
        // Reading the property is what causes the error; the frame after it must still run.
        _ = App.Clipboard;
        host.RunFrames();
    }

    [WindowFact]
    public void BloomFadesWithoutASeam() => CheckBloom(smoothsEdges: false);

    [WindowFact]
    public void BloomWorksInAntialiasedWindows() => CheckBloom(smoothsEdges: true);

    /// <summary>
    /// Puts a bright square at the left on black and follows the glow along the middle row to the
    /// right border. Both window kinds must give a glow that starts visibly, fades evenly and ends
    /// before the border.
    /// </summary>
    private static void CheckBloom(bool smoothsEdges)
    {
        using var host = CreateWindow(smoothsEdges);
        var camera = AddCamera();
        camera.Background = Color.Black;
        camera.Owner.AddComponent<PostProcessing>();
        AddSquare(CreateMaterial(Color.White), new Vector3(-6, 0, 0), 2);
        var picture = RenderAndReadScreen(host);

        // The square reaches from x = -8 to x = -4. Starting 4 pixels right of its edge leaves out
        // the square itself and its smoothed edge.
        var startX = (int)camera.WorldToScreen(new Vector3(-4, 0, 0)).X + 4;
        var brightness = Enumerable.Range(startX, picture.Width - startX).Select(x => (int)picture[x, 45].G).ToArray();
        Assert.True(brightness[0] > 20, string.Join(' ', brightness));
        // Each pixel may be at most 5 darker than its left neighbour and never brighter, so a step
        // or a second bright band fails.
        Assert.All(brightness.Zip(brightness.Skip(1)), static pair => Assert.InRange(pair.First - pair.Second, 0, 5));
        Assert.Equal(0, brightness[^1]);
    }

    private static TestHost CreateWindow(bool smoothsEdges = false) => TestHost.Create(folders => new EngineServices
    {
        Folders = folders,
        Window = new DesktopWindow("test", 160, 90, smoothsEdges),
        Graphics = new DesktopGraphics(),
    });

    private static Camera AddCamera()
    {
        var camera = new SceneObject("camera").AddComponent<Camera>();
        camera.Background = background;
        camera.Transform.Position = new Vector3(0, 0, -10);
        return camera;
    }

    private static Material CreateMaterial(Color color) => new(Shader.Find("UI/Default")) { Color = color };

    /// <summary>
    /// The size is half the side: a square of size 1 at x = 2 reaches from 1 to 3.
    /// </summary>
    private static void AddSquare(Material material, Vector3 position, float size, Transform? parent = null)
    {
        var square = new SceneObject("square", parent);
        square.Transform.Position = position;
        square.AddComponent<MeshFilter>().SharedMesh = CreateSquareMesh(size);
        square.AddComponent<MeshRenderer>().SharedMaterial = material;
    }

    /// <summary>
    /// The corners are bottom left, top left, bottom right and top right, with texture coordinates
    /// to match. The triangles share the diagonal from 1 to 2 and have the same winding, so both
    /// face the camera.
    /// </summary>
    private static Mesh CreateSquareMesh(float size)
    {
        var mesh = new Mesh();
        mesh.Set(
            [
                new Vertex(new Vector3(-size, -size, 0), Color32.White, new Vector2(0, 0)),
                new Vertex(new Vector3(-size, size, 0), Color32.White, new Vector2(0, 1)),
                new Vertex(new Vector3(size, -size, 0), Color32.White, new Vector2(1, 0)),
                new Vertex(new Vector3(size, size, 0), Color32.White, new Vector2(1, 1)),
            ],
            [0, 1, 2, 2, 1, 3]);
        return mesh;
    }

    /// <summary>
    /// Runs one more frame, so time goes on with each call.
    /// </summary>
    private static Picture RenderAndReadScreen(TestHost host)
    {
        host.RunFrames();
        return Graphics.ReadScreen();
    }

    /// <summary>
    /// Cuts the screen position down to whole pixels, so the position has to be inside the picture.
    /// The camera must be the one that drew it.
    /// </summary>
    private static Color32 GetPixel(Camera camera, Picture picture, Vector3 worldPosition)
    {
        var position = camera.WorldToScreen(worldPosition);
        return picture[(int)position.X, (int)position.Y];
    }

    /// <summary>
    /// Draws two masks and a white square in pixel coordinates. The masks span x from 15 to 75 and
    /// from 45 to 105, so they overlap from 45 to 75, and pixel 60 is in the middle.
    /// </summary>
    private sealed class MaskedSquares : IDrawSource
    {
        private readonly Mesh mesh = CreateSquareMesh(30);
        private readonly Material material = CreateMaterial(Color.White);

        public void Draw(DrawList list)
        {
            // Without a camera, the list takes window pixels. Lists of cameras are skipped, or the
            // squares would also appear in the world.
            if (list.Camera is null)
            {
                // The order matters: the first mask raises the level from 0 to 1, the second from
                // 1 to 2 where the first has been, and the square shows only at level 2.
                Add(45, new Mask(0, MaskAction.Raise));
                Add(75, new Mask(1, MaskAction.Raise));
                Add(60, new Mask(2));
            }

            void Add(float x, Mask mask) =>
                list.Add(new DrawItem(mesh, material, Matrix4x4.CreateTranslation(x, 45, 0)) { Mask = mask });
        }
    }
}
