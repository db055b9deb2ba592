using FleetEngine;

namespace FleetClient;

/// <summary>
/// Button that turns automatic use of tactical devices on or off for a single selected ship. Shows the captain's portrait.
/// </summary>
public sealed class CaptainAutoButton
{
    private const int AutoOnVoiceId = 2;
    private const int AutoOffVoiceId = 3;

    /// <summary>Distance in HUD units by which the row of devices moves aside for the button.</summary>
    private const float ReservedWidth = 295f;

    /// <summary>Devices that captains leave to the player.</summary>
    private static readonly DeviceSubTypeEnum[] playerWeapons =
    [
        DeviceSubTypeEnum.TacticalMainArtillery, DeviceSubTypeEnum.TacticalTorpedo, DeviceSubTypeEnum.TacticalMissile,
        DeviceSubTypeEnum.TacticalCannon, DeviceSubTypeEnum.TacticalEnergyCannon, DeviceSubTypeEnum.FighterSquadron,
    ];

    private readonly ButtonCus? button;
    private readonly SceneObject? autoOnIcon;
    private readonly SceneObject? autoOffIcon;
    private readonly RawImageCus? portraitImage;
    private readonly UiRect? deviceRow;
    private vorpack.Asset? portraitAsset;
    private string? shownPortraitName;

    /// <summary>Last displayed state: true if the ship uses its devices automatically.</summary>
    private bool isAuto;

    /// <param name="devices">Row of device buttons, which moves aside for this button.</param>
    public CaptainAutoButton(UIReference? uiRef, UiRect? devices)
    {
        this.deviceRow = devices;
        button = uiRef?.GetComponent<ButtonCus>();
        (autoOnIcon, autoOffIcon) = (uiRef?.GetSceneObject("AutoOn"), uiRef?.GetSceneObject("AutoOff"));
        portraitImage = uiRef.Find<RawImageCus>("ImgIcon");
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

        deviceRow?.AnchoredPosition = deviceRow.AnchoredPosition with { X = captain is null ? 0f : -ReservedWidth };
        var battle = BattleManager.Instance;
        button?.Owner.Active = captain is not null
            && !battle.IsInState(BattleManagerStateIdEnum.Prepare)
            && !battle.IsInState(BattleManagerStateIdEnum.Readied);
    }

    public void Destroy()
    {
        button?.Clicked -= OnClick;
        BattleEvents.AutomaticDevicesChanged.Listen(Refresh, isAdd: false);
        portraitAsset?.ReleaseIfLoaded();
        portraitAsset = null;
    }

    private void Refresh()
    {
        if (Ship is { } ship)
        {
            isAuto = ship.GetIsAutoTriggerTacticalDevice();
            autoOnIcon?.Active = isAuto;
            autoOffIcon?.Active = !isAuto;
        }
    }

    /// <summary>Sends the request only. The button changes when the ship's setting has changed.</summary>
    private void OnClick()
    {
        if (Ship is { } ship)
        {
            AudioManager.Instance.PlayVoice(isAuto ? AutoOffVoiceId : AutoOnVoiceId);
            ProcessorManager.Instance.C2SSelfDiscipline(ship.EntityId, !isAuto);
            if (!isAuto && Array.Exists(playerWeapons, type => ship.GetByDeviceSubType(type) is not null))
            {
                CSharpCallLuaPort.Instance.ShowFlutter(
                    LanguageManager.Instance.GetText(TextIdDefine.Id_CaptainAutoButton_Text_0));
            }
        }
    }

    private void ShowPortrait(string portraitName)
    {
        if (portraitName == shownPortraitName)
        {
            return;
        }

        shownPortraitName = portraitName;
        var (path, previousAsset) = (ResHelper.GetResPath(ResPathTypeEnum.CaptainTex, portraitName), portraitAsset);
        portraitAsset = vorpack.Asset.IsAssetExist(path) ? ResManager.Instance.LoadAsset(path, typeof(Texture)) : null;

        // The asset is a texture, or a sprite if the lobby has already loaded it as one.
        portraitImage?.Picture = portraitAsset?.asset is Sprite sprite ? sprite.Texture : portraitAsset?.asset as Texture;
        portraitImage?.Enabled = portraitImage.Picture is not null;
        previousAsset?.ReleaseIfLoaded();
    }
}
