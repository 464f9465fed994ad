namespace Hairpin.Game.Tests;

/// <summary>A car on no road, a driving camera, and short ways to ask what the car looks like.</summary>
static class Workshop
{
    extension(GameHost game)
    {
        public ICarModificationProvider Modifications => game.Get<ICarModificationProvider>();

        public LevelData GoToLevel(int id)
        {
            // The first load of a session picks a level by itself.
            EventManager.LoadParameterAssets!();
            var levels = game.Get<ILevelDatabaseProvider>();
            levels.SetCurrentLevelData(levels.GetLevelDataByID(id), levels.GetCurrentLevelData());
            EventManager.LoadParameterAssets!();
            return levels.GetCurrentLevelData()!;
        }

        /// <summary>Makes a level current and dresses its car, which stands at a slant as on a mountain.</summary>
        public CarVisual ShowCar(int levelID)
        {
            var level = game.GoToLevel(levelID);
            var car = new CarVisual(level.CarType);
            car.Root.Transform.SetPose(new(120, 14, 0), Rotation.Euler(-12, 90, 0));
            Scene.Persistent.Add(car.Root);
            car.Loader.LevelData = level;
            car.Loader.Initialize();
            EventManager.MainGameCamera ??=
                Scene.Persistent.Add(new SceneObject("Camera") { Position = new(112, 19, -9) }).Add(new Camera());
            return car;
        }

        public TuningItem Step(CustomizationType type) =>
            game.Modifications.GetSelectedCarTuningItems(game.Modifications.GetCurrentLevelData()!).TuningItemList
                .Single(step => step.Type == type);

        /// <summary>Earns exactly the price, and spends it.</summary>
        public void Buy(TuningItem step)
        {
            var shop = game.Get<TuningShop>();
            EventManager.AddSoftCurrency!(shop.PriceOf(step));
            Assert.True(shop.TryBuy(step));
        }
    }

    extension(CarVisual car)
    {
        /// <summary>The names of the meshes that it shows, such as "spoiler:wing", once for each copy.</summary>
        public List<string> Parts => [.. car.Root.GetAllInChildren<MeshRenderer>().Select(renderer => renderer.Name).Order()];

        public Color Paint => car.Body.OverridesOf("paint").GetColor(Material.BaseColor)!.Value;
        public bool IsRusty => car.Body.OverridesOf("paint").GetFloat(Material.Rust) > 0;

        /// <summary>All that the eye could notice, as text.</summary>
        public string Look => string.Join(" ", car.Root.GetAllInChildren<MeshRenderer>().Select(Describe).Order().Prepend($"{car.Camber:0}"));

        /// <summary>How far the tops of the wheels lean towards the car, in degrees.</summary>
        float Camber =>
            Maths.Angle(car.Wheels[0].Children[0].Transform.Right * MathF.Sign(car.Wheels[0].Transform.LocalPosition.X), car.Root.Transform.Up) - 90;

        public CustomizationItemBase Item(CustomizationType type, string key) =>
            car.Loader.CustomizationController.State!.Catalogue.GetItemsByType(type).Single(item => item.Key == key);
    }

    static string Describe(MeshRenderer renderer)
    {
        var surfaces = renderer.Mesh!.Materials.Select((material, slot) => (material.Name, Surface: renderer.SurfaceOf(slot)));
        return $"{renderer.Name}({string.Join(",", surfaces.Select(each => $"{each.Name}:{each.Surface.GetColor(Material.BaseColor)}{Print(each.Surface)}"))})";

        static string Print(Surface surface) =>
            $"/{surface.GetFloat(Material.Rust) > 0}/{surface.GetFloat(Material.Reflectance)}/{surface.GetTexture(Material.BaseMap)?.GetHashCode()}";
    }
}
