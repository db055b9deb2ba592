using FleetEngine;

namespace FleetClient;

/// <summary>
/// Button that turns automatic use of tactical devices on or off for a single selected ship. Shows the captain's portrait.
/// </summary>
public sealed class CaptainAutoButton
{
    private const int onVoice = 2;
    private const int offVoice = 3;

    /// <summary>Distance in HUD units by which the row of devices moves aside for the button.</summary>
    private const float room = 295f;

    private readonly ButtonCus? button;
    private readonly SceneObject? autoOn;
    private readonly SceneObject? autoOff;
    private readonly RawImageCus? portrait;
    private readonly UiRect? devices;
    private vorpack.Asset? painting;
    private string? shownPainting;

    /// <summary>Last displayed state: true if the ship uses its devices automatically.</summary>
    private bool isAuto;

    /// <param name="devices">Row of device buttons, which moves aside for this button.</param>
    public CaptainAutoButton(UIReference? uiRef, UiRect? devices)
    {
        this.devices = devices;
        button = uiRef?.GetComponent<ButtonCus>();
        (autoOn, autoOff) = (uiRef?.GetSceneObject("AutoOn"), uiRef?.GetSceneObject("AutoOff"));
        portrait = uiRef.Need<RawImageCus>("ImgIcon");
        button?.Clicked += OnClick;
        BattleEvents.AutomaticDevicesChanged.Listen(Refresh);
    }

    private static Spaceship? Ship => SPSelectManager.Instance.GetSelectedSPs().FirstOrDefault();

    /// <param name="captain">Captain of the selected ship. Null hides the button.</param>
    public void Show(CaptainRData? captain)
    {
        captain = BattleRDataManager.Instance.IsLOGMode ? null : captain; // replays don't contain the setting
        if (captain is not null)
        {
            Refresh();
            ShowPortrait(captain.m_captainSkinTData?.m_skinPaintingRN ?? "");
        }

        devices?.AnchoredPosition = devices.AnchoredPosition with { X = captain is null ? 0f : -room };
        var battle = BattleManager.Instance;
        button?.Owner.Active = captain is not null
            && !battle.IsInState(BattleManagerStateIdEnum.Prepare)
            && !battle.IsInState(BattleManagerStateIdEnum.Readied);
    }

    public void Destroy()
    {
        button?.Clicked -= OnClick;
        BattleEvents.AutomaticDevicesChanged.Listen(Refresh, isAdd: false);
        painting?.ReleaseIfLoaded();
        painting = null;
    }

    private void Refresh()
    {
        if (Ship is { } ship)
        {
            isAuto = ship.GetIsAutoTriggerTacticalDevice();
            autoOn?.Active = isAuto;
            autoOff?.Active = !isAuto;
        }
    }

    /// <summary>Sends the request only. The button changes when the ship's setting has changed.</summary>
    private void OnClick()
    {
        if (Ship is { } ship)
        {
            AudioManager.Instance.PlayVoice(isAuto ? offVoice : onVoice);
            ProcessorManager.Instance.C2SSelfDiscipline(ship.EntityId, !isAuto);
        }
    }

    private void ShowPortrait(string name)
    {
        if (name == shownPainting)
        {
            return;
        }

        shownPainting = name;
        var (path, before) = (ResHelper.GetResPath(ResPathTypeEnum.CaptainTex, name), painting);
        painting = vorpack.Asset.IsAssetExist(path) ? ResManager.Instance.LoadAsset(path, typeof(Texture)) : null;

        // The asset is a texture, or a sprite if the lobby has already loaded it as one.
        portrait?.Picture = painting?.asset is Sprite sprite ? sprite.Texture : painting?.asset as Texture;
        portrait?.Enabled = portrait.Picture is not null;
        before?.ReleaseIfLoaded();
    }
}
