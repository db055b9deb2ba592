/*
 * Builds one scene from many game components once the services are ready. CreateContent makes the
 * script machine first, because AddLines takes a table from it, and then lets each helper add its
 * own part below root or the canvas. AddMap and AddScan return the components that the buttons
 * drive afterwards. The blur button finds the camera by its place under "view", so it depends on
 * AddMap having run. Close releases what this page holds before the base class stops the services.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>
/// Components that game scenes use: the transition between map layers, which follows the mouse, lines, a grid, lights on
/// the home planet, the scan countdown, and small animations.
/// </summary>
internal sealed class SceneComponentsPage : ClientPage
{
    /// <summary>
    /// Set by CreateContent and null before it and after Close. AddLines uses it without a null
    /// check, so it must run in between.
    /// </summary>
    private ScriptMachine? scriptMachine;

    public override string Title => "Scene components";

    public override int Order => 47;

    public override void Close()
    {
        // The override is static and would outlive this page, so it is cleared even if no content
        // was created.
        Input.AccelerationOverride = null;
        // Still null if the page closes before the services have started or when the content is
        // missing, because CreateContent has not run then.
        scriptMachine?.Dispose();
        scriptMachine = null;
        // Comes last because it stops the services, which the script machine should not outlive.
        base.Close();
    }

    protected override void CreateContent(Transform root, Canvas canvas)
    {
        scriptMachine = new ScriptMachine();
        var (map, earth) = AddMap(root);
        AddLines(root);
        var scan = AddScan(root);
        AddMovingTexts(canvas);
        root.Owner.AddComponent<PointerTilt>();

        var row = UiKit.Row(canvas);
        row.UiRect.SetAnchors(new(0.2f, 0.02f), new(0.8f, 0.09f));
        UiKit.Button(row, "Next layer", map.PlayForward);
        UiKit.Button(row, "Previous layer", map.PlayRevert);
        // Steps through the levels 1 to 4 and wraps: 1 gives 1 % 4 + 1 = 2, and 4 gives 4 % 4 + 1
        // = 1.
        UiKit.Button(row, "City lights", () => earth.UpdateEarthLv(earth.m_earthLv % 4 + 1));
        // The lambda reads ServerTime at each click, so the scan runs from the click and not from
        // when the page was built.
        UiKit.Button(row, "Scan 10 s", () => scan.StartScan(ServerTime, ServerTime + 10, 10));
        UiKit.Button(row, "Reset scan", scan.ScanReady);
        // AddMap put the camera below "view" as its first child. Another child placed ahead of it
        // would make GetComponent return null here. The toggle is created once, so its backdrop
        // exists from now on, but disabled.
        UiKit.Button(row, "Blur", CreateBlurToggle(canvas, root.Find("view")!.GetChild(0).Owner.GetComponent<Camera>()!));
    }

    private static long ServerTime => HeartBeatManager.Instance.ServerTpSec;

    private static (MapSecondLayerAnimationHelper Map, HomeEarth Earth) AddMap(Transform root)
    {
        // The camera gets a parent of its own so that the two can be moved independently: both
        // receive a layer animation, and the gyro acts on the parent only.
        var parent = new SceneObject("view", root);
        var camera = SpaceScenery.AddCamera(parent.Transform).Owner;
        SpaceScenery.AddSunAndStars(root);
        var planet = SpaceScenery.AddPlanet(root, default, 1f, new PlanetTextureRecipe { Seed = 8 }).Owner;
        // The air moves from root to the planet so that it follows the planet's animation. It must
        // already exist under root, so this has to stay after AddPlanet.
        root.Find("air")!.SetParentAndReset(planet.Transform);
        planet.Transform.GetChild(0).LocalScale = new(1.12f);
        foreach (var sceneObject in (SceneObject[])[parent, camera, planet])
        {
            // Parent, camera and planet each need this component before the helper below is given
            // them. One new curve per object, from (0, 0) to (1, 1), is shared by its five curve
            // fields.
            var layerAnimation = sceneObject.AddComponent<MapSecondLayerAnimation>();
            layerAnimation.m_curvePosition_x = layerAnimation.m_curvePosition_y = layerAnimation.m_curvePosition_z =
                layerAnimation.m_curveScale =
                layerAnimation.m_curveRotate_x = new Curve(new CurveKey(0f, 0f), new CurveKey(1f, 1f));
        }

        var rotator = planet.AddComponent<Rotator>();
        (rotator.speed, rotator.ForwardY) = (4f, true);
        var earth = planet.AddComponent<HomeEarth>();
        earth.m_meshRenderer = planet.GetComponent<MeshRenderer>();

        var map = new SceneObject("map", root).AddComponent<MapSecondLayerAnimationHelper>();
        map.SetCameraAndCamerParent(camera, parent);
        map.SetCameraAnimParms(new(8f, 0f, 0f), default, -60f, -34f);
        map.SetParentAnimParms(default, new(3f, 1f, 0f), default, default);
        map.SetPlanetAnimParms(planet, new(16f, 2f, 50f), new(5f, 2f, 30f), 9f, 15f);
        map.Owner.AddComponent<Gyro>().SetTarget(parent);
        return (map, earth);
    }

    private void AddLines(Transform root)
    {
        var grid = new SceneObject("grid", root).AddComponent<LSGridComp>();
        (grid.m_hNum, grid.m_vNum, grid.m_borderWidth) = (24, 24, 4f);
        (grid.Transform.Position, grid.Transform.LocalScale) = (new(0f, -12f, 30f), new(0.05f));
        grid.Owner.AddComponent<MeshFilter>();
        grid.Owner.AddComponent<MeshRenderer>().SharedMaterial =
            new Material(Shader.Find("Scene/Plain")) { Color = UiTheme.Border };

        DrawCircle.ToDrawCricel(new SceneObject("ring", root).Transform, new(-22f, 4f, 30f), 7f);
        var oval = new SceneObject("oval", root).Transform;
        DrawCircle.ToDrawOval(oval, new(-22f, 4f, 30f), 11f, 5f);
        // Relies on ToDrawOval having put a LineRenderer on the object, so it can't move above
        // that call.
        oval.Owner.GetComponent<LineRenderer>()!.WidthMultiplier = 800f;

        // The border points go into a script table, as ToDrawLine takes them in that form. This is
        // why the script machine must exist by now.
        var border = scriptMachine!.CreateTable();
        // Runs to 200 inclusive, which gives 201 points: the last angle is a full turn and meets
        // the first point, so the outline closes.
        for (var i = 0; i <= 200; i++)
        {
            var angle = i * MathF.Tau / 200f;
            // Keys start at 1. The points form an ellipse around z = 30 with a ripple of five
            // waves, half a unit above the grid at y = -12. For i = 50 the angle is a quarter
            // turn, so x is about 0 and z is 30 + 22 + 2 = 54.
            border.Set(i + 1, new Vector3(MathF.Cos(angle) * 30f, -11.5f, 30f + MathF.Sin(angle) * 22f
                + MathF.Sin(angle * 5f) * 2f));
        }

        DrawCircle.ToDrawLine(root, "border", border, UiTheme.Accent, UiTheme.Accent, 0.8f, 0.8f, -1f, isReverse: false);
    }

    /// <summary>
    /// Builds a countdown of six digit meshes and two marker balls, wires them into the
    /// ScanColonyGroup and starts it. StartScan comes after the fields are set so that it finds the
    /// digits and markers in place.
    /// </summary>
    private static ScanColonyGroup AddScan(Transform root)
    {
        var scan = new SceneObject("scan", root).AddComponent<ScanColonyGroup>();
        scan.Transform.Position = new(-28f, 15f, 30f);
        var clock = new SceneObject("clock", scan.Transform);
        var digits = DigitTexture.CreateTexture();
        scan.m_group = [.. Enumerable.Range(0, 6).Select(i =>
        {
            // Each digit has its own material, so one digit can change without the others, while
            // they all share one texture.
            var material = new Material(Shader.Find("Scene/Digit")) { Color = UiTheme.Accent };
            material.SetTexture("_Word", digits);
            var digit = SpaceScenery.AddMesh(clock.Transform, "digit", SpaceScenery.Square, material);
            // i / 2 is an integer division that adds a gap of 1 after each pair: the digits stand
            // at 0, 2.2, 5.4, 7.6, 10.8 and 13.
            digit.Transform.LocalPosition = new(i * 2.2f + i / 2, 0f, 0f);
            digit.Transform.LocalEuler = new(-90f, 0f, 0f);
            return digit;
        })];
        (scan.scan, scan.ready, scan.finish) = (clock, AddMarker("ready", "#4FC8FF"), AddMarker("finish", "#FFB547"));
        // 12345 s is 3 h 25 min 45 s, long enough to give all three pairs of digits something to
        // show.
        scan.StartScan(ServerTime, ServerTime + 12345, 12345);
        return scan;

        SceneObject AddMarker(string name, string color)
        {
            var marker = SpaceScenery.AddMesh(scan.Transform, name, SpaceScenery.Ball,
                new Material(Shader.Find("Scene/Plain")) { Color = Color.Hex(color) });
            return marker.Owner;
        }
    }

    /// <summary>Returns an action that freezes and blurs the camera image, or resumes it.</summary>
    private static Action CreateBlurToggle(Canvas canvas, Camera camera)
    {
        var picture = new SceneObject("Backdrop", canvas.Transform).AddComponent<RawImage>();
        picture.UiRect.Fill();
        // The backdrop fills the canvas, so it goes first among its siblings to stay behind the
        // texts and buttons, and it takes no raycasts so that clicks still reach them.
        picture.Transform.SetAsFirstSibling();
        picture.IsRaycastTarget = false;
        var blur = camera.Owner.AddComponent<BlurEffectLayer>();
        (blur.m_camera, blur.m_rawImage) = (camera, picture);
        blur.m_efficientBlurShader = Shader.Find("Hidden/PyramidBlur");
        (picture.Enabled, blur.Enabled) = (false, false);
        return () =>
        {
            // The picture's Enabled flag is the only state of the toggle. It starts as false, so
            // the first click freezes the image and the second resumes it.
            picture.Enabled = !picture.Enabled;
            // The camera is switched on in both directions: to show the live scene again, or to be
            // running when ResetMask starts the blur.
            camera.Enabled = true;
            if (picture.Enabled)
            {
                blur.ResetMask(null, isClearBlur: true);
            }
        };
    }

    private static void AddMovingTexts(Canvas canvas)
    {
        var text = UiKit.Text(canvas, "敌舰接近 Contact", UiTheme.TitleSize, anchor: TextAnchor.MiddleCenter);
        text.UiRect.PlaceAt(new(0.5f, 0.9f), default, new(900f, 120f));
        var shadow = text.Owner.AddComponent<SoftShadow>();
        (shadow.Color, shadow.Offset) = (UiTheme.Accent with { A = 0.5f }, default);
        text.Owner.AddComponent<ContinueTweenText>();

        // The row stays inactive until its dots, timing and place are set, so that the tween
        // doesn't start with an empty child list.
        var row = new SceneObject("row", canvas.Transform) { Active = false }.AddComponent<UIBeatTween>();
        (row.m_endY, row.m_intervalTime) = (40f, 0.3f);
        row.m_childTS = [.. Enumerable.Range(0, 5).Select(i =>
        {
            var dot = new SceneObject("dot", row.Transform).AddComponent<PanelShape>();
            // Centres the five dots on the row, 50 apart: i = 0 gives -100, i = 2 gives 0 and i =
            // 4 gives 100.
            dot.UiRect.PlaceAt(new(0.5f, 0.5f), new((i - 2) * 50f, 0f), new(30f, 30f));
            dot.Color = UiTheme.Accent;
            return dot.UiRect;
        })];
        UiRect.Of(row).PlaceAt(new(0.5f, 0.78f), default, new(300f, 80f));
        row.Owner.Active = true;
    }
}
