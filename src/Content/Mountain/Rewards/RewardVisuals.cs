namespace Hairpin.Content;

/// <summary>What a reward looks like on the road: it turns and bobs in a shower of sparks.</summary>
static class RewardVisuals
{
    public static SceneObject Of(RewardType type)
    {
        var prize = RoadProps.Show(ModelOf(type)).With(new Hover());
        var sparks = new ParticleSystem
        {
            Rate = 14,
            Glows = true,
            StartColor = Color.Hex(0xffe27a),
            StartSize = 0.22f,
            StartSpeed = 0.9f,
            Spread = 180,
            Radius = 0.8f,
            Gravity = -1.2f,
        };
        return new("Reward") { Position = new(0, 1, 0), Scale = new(1.4f), Components = { sparks }, Children = { prize } };
    }

    static string ModelOf(RewardType type) => type switch
    {
        RewardType.Money => "reward_notes",
        RewardType.Gold => "reward_gold",
        RewardType.UpgradeCurrency => "reward_bolts",
        RewardType.Key or RewardType.TuningKey or RewardType.Wrench => "reward_key",
        _ => "reward_chest",
    };

    sealed class Hover : Component
    {
        float _age;

        protected override void Frame()
        {
            _age += Time.Delta;
            Transform.LocalPosition = new(0, 0.12f * MathF.Sin(3 * _age) - 0.4f, 0);
            Transform.LocalRotation = Rotation.Euler(0, 100 * _age, 0);
        }
    }
}
