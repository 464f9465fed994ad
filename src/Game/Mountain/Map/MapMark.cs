namespace Hairpin.Game;

/// <summary>The end of a hill, the point at which a feature opens, or a pick-up.</summary>
public enum MapMarkKind { Hill, Unlock, Reward }

/// <summary>Something that the map shows beside or on the road, at a distance from the mountain's foot.</summary>
public sealed record MapMark(MapMarkKind Kind, float Distance, Sprite? Icon, string Name = "")
{
    /// <summary>All of a mountain's, in driving order, named in the current language.</summary>
    public static List<MapMark> Of(MountainSO mountain)
    {
        var icons = UISpriteMappingSO.Instance;
        List<MapMark> marks =
        [
            .. from unlock in mountain.ProgressMapPointsData.Unlocks
               let icon = icons.GetSpriteByUnlockType(unlock.UnlockType)
               select new MapMark(MapMarkKind.Unlock, unlock.UnlockPoint, icon, unlock.UnlockType.GetFeatureName()),
        ];

        for (var hill = 0; hill < mountain.MountainSegments.Count; hill++)
        {
            foreach (var pickUp in mountain.PickUpsOf(hill))
                marks.Add(new(MapMarkKind.Reward, pickUp.Distance, icons.GetSpriteByRewardType(pickUp.Kind)));
            if (hill == MountainManager.IntroMountainSegmentSoIndex) continue;
            var name = $"{Localization.Translate("Generic/Hill")} {hill}";
            marks.Add(new(MapMarkKind.Hill, mountain.FinishOf(hill), Sprite.Named("flag_end"), name));
        }
        return [.. marks.OrderBy(mark => mark.Distance)];
    }
}
