/*
 * Fills the loading screen from one row of LoadingCategory. SetInfo takes the row's id, writes
 * title, text and a random tip, places the two labels and ends with SetTexture, which loads the
 * picture or, for the Alpha style, makes the background transparent. Without a row, the content is
 * scaled to zero and a default texture is used. The style has to be set before SetInfo runs, as
 * SetTexture reads it.
 */
using System.Numerics;
using FleetEngine;
using Orv.Config;
using static FleetClient.LoadingDefine;

namespace FleetClient;

/// <summary>Image, title, text and tip of the loading screen, from the tables.</summary>
public sealed partial class LoadingPanel
{
    private const string usualTip = "加载中";

    private readonly RawImageCus? bg;
    private readonly UiRect? Night;
    private readonly UiRect? ContentRoot;
    private readonly TextCus? txtTitle;
    private readonly TextCus? txtContent;
    private readonly TextCus? TxtTips;
    private vorpack.Asset? picture;

    /// <summary>
    /// Gives 0 for a null or empty list, so a row without tips looks up tip 0.
    /// </summary>
    private static int Pick(int[]? ids) => ids is { Length: > 0 } ? ids[Random.Shared.Next(ids.Length)] : 0;

    private static void Place(TextCus? text, int[]? location)
    {
        // A list with fewer than two numbers leaves the label where it is; numbers after the
        // second are ignored.
        if (text is not null && location is [var x, var y, ..])
        {
            text.UiRect.AnchoredPosition3D = new Vector3(x, y, 0f);
        }
    }

    private void SetInfo(int defineId)
    {
        var row = defineId < 1 ? null : LoadingCategory.Instance?.Get(defineId);
        txtTitle?.Text = row?.loadingTitle;
        txtContent?.Text = row?.loadingInfo;
        Place(txtTitle, row?.loadingTitleLocation);
        Place(txtContent, row?.loadingInfoLocation);
        TxtTips?.Text = LittleTipsCategory.Instance?.Get(Pick(row?.littleTipsId))?.littleTips ?? Sentences.Translate(usualTip);
        ContentRoot?.Transform.LocalScale = row is null ? Vector3.Zero : Vector3.One;
        SetTexture(row is null ? ResDefine.RN_Loading_Tex_024 : row.loadingPicRN);
    }

    private void SetTexture(string? name)
    {
        if (bg is null)
        {
            return;
        }

        Night?.Owner.Active = style != ELoadingStyle.Alpha;
        if (style == ELoadingStyle.Alpha)
        {
            bg.Color = Color.White with { A = 0f };
            return;
        }

        picture = ResManager.Instance.LoadAsset(
            ResHelper.GetResPath(ResPathTypeEnum.LoadingTex, name ?? ""), typeof(Texture));
        if (picture?.asset is Texture shown)
        {
            (bg.Picture, bg.Color) = (shown, Color.White);
        }
    }
}
