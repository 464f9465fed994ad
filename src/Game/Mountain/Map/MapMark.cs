namespace Hairpin.Game;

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
               select new MapMark(MapMarkKind.Unlock, unlock.UnlockPoint, icon, Localization.Translate(unlock.NameTerm)),
        ];

        var start = 0f;
        foreach (var (number, hill) in mountain.MountainSegments.Index())
        {
            foreach (var reward in hill.roadRewards)
            {
                if (hill.GetActualRewardPos(reward.distance) is >= 0 and var place)
                    marks.Add(new(MapMarkKind.Reward, start + place, icons.GetSpriteByRewardType(reward.rewards[0].rewardType)));
            }
            start += hill.GetTotalLength();
            if (number > 0)
                marks.Add(new(MapMarkKind.Hill, start, Sprite.Named("flag_end"), $"{Localization.Translate("Generic/Hill")} {number}"));
        }
        return [.. marks.OrderBy(mark => mark.Distance)];
    }
}
