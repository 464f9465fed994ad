/*
 * Draws a car as it is dressed, over its shadow, with no scene needed. Of boils a level and the
 * worn items down to a car type, a line of words and a share of rust. Draw then has a Dresser find
 * those words in the catalogue again, place the meshes of body, parts and wheels, and give each
 * material a surface of paint, glass, rust or print. The dressed PictureFigure fixes the
 * proportions, and its Render is handed to the sketch to make the pixels. An item therefore
 * reaches the picture only if its ToString matches one in the catalogue of that car.
 */
using static Hairpin.Game.CustomizationType;

namespace Hairpin.Content;

/// <summary>
/// A car in what it wears, standing on its shadow at the lower edge of its rectangle. It is drawn like the picture files that tools/cars makes.
/// </summary>
/// <param name="Look">The items, written as in the sheets: "BodyPaint=cobalt Rim=fan".</param>
/// <param name="Neglect">How far the rust has got, from 0 to 1.</param>
/// <param name="IsFromTheSide">Looking to the right. Else it comes towards the eye.</param>
public sealed record CarPicture(CarType Car, string Look, float Neglect, bool IsFromTheSide) : Drawing
{
    /// <summary>
    /// Around 90 puts the eye on the side of +X with +Z to the right, so the car looks to the
    /// right; 52 shows its front and a flank. Most and Outline are in pixels of a full-sized
    /// picture and shrink together with it.
    /// </summary>
    static readonly PictureView Front = new(52, 15, new(720, 540), Outline: 7), Side = new(90, 4, new(300, 190), Outline: 5);

    public static Sprite Of(LevelData level, IEnumerable<CustomizationItemBase> worn, bool isFromTheSide)
    {
        // Empty choices are dropped here, so they leave no word in Look.
        List<CustomizationItemBase> items = [.. worn.Where(item => !item.IsNothing)];
        // Without a rusted item the neglect is 0 whatever the level, and a neglect of 0 takes the
        // rust off each surface.
        var isRusty = items.OfType<BodyRustCustomizationItemBase>().Any(rust => rust.IsRusted);
        return new CarPicture(level.CarType, string.Join(' ', items), isRusty ? CarSurfaces.NeglectOf(level.LevelID) : 0, isFromTheSide);
    }

    public override bool IsSlow => true;

    /// <summary>Of its shadow, below the wheels.</summary>
    public override float Overhang(Vector2 size) => 0.07f * size.X;

    public override void Draw(Sketch sketch, Vector2 size)
    {
        var figure = Dress();
        // The smaller ratio wins, so the whole car fits and keeps its shape: a figure of 300 by
        // 190 in a rectangle of 600 by 190 stays 300 wide, with 150 free on each side.
        var shown = figure.Size * MathF.Min(size.X / figure.Size.X, size.Y / figure.Size.Y);
        var shadow = shown.X * new Vector2(0.84f, IsFromTheSide ? 0.05f : 0.16f);
        // The shadow is centred across, and its middle lies above the lower edge by 0.04 or 0.135
        // of the car's width. Seen from ahead the ground is looked at more from above, hence the
        // deeper and higher shadow.
        var corner = new Vector2((size.X - shadow.X) / 2, size.Y - shadow.Y / 2 - shown.X * (IsFromTheSide ? 0.04f : 0.135f));
        sketch.Move(corner.X, corner.Y);
        new CarShadow(Leans: !IsFromTheSide).Draw(sketch, shadow);
        // The sketch still stands at the shadow's corner, so that is taken off again. The car
        // comes second because it has to cover the shadow.
        sketch.Move((size.X - shown.X) / 2 - corner.X, size.Y - shown.Y - corner.Y);
        sketch.Pixels(shown, figure.Size, figure.Render);
    }

    internal PictureFigure Dress() => new Dresser(this).Dress();

    /// <summary>Puts a car together as <see cref="CarVisual"/> does, but on any thread and of triangles alone.</summary>
    sealed class Dresser
    {
        readonly CarPicture _picture;
        readonly CarModel _model;
        readonly PictureFigure _figure;
        readonly Dictionary<CustomizationType, CustomizationItemBase> _worn;

        public Dresser(CarPicture picture)
        {
            _picture = picture;
            _model = CarModel.Of(picture.Car);
            _figure = new(picture.IsFromTheSide ? Side : Front);
            var words = picture.Look.Split(' ').ToHashSet();
            // A word that this car has no item for is passed over. Two matching items of one type
            // would make ToDictionary throw, so Look may name one item for each type.
            _worn = CarCatalogue.Shared.Customizations.GetCarCustomization(picture.Car)!.Customizations
                .SelectMany(slot => slot.Items).Where(item => !item.IsNothing && words.Contains(item.ToString()))
                .ToDictionary(item => item.CustomizationType);
        }

        public PictureFigure Dress()
        {
            Add(_model.Body, Matrix4x4.Identity);
            // These three don't stand at the car's origin: rims go on the hubs, exhausts on the
            // markers of other parts, and luggage has a height of its own.
            foreach (var slot in _model.PartSlots.Except([Rim, Exhaust, Luggage])) AddPart(slot, Matrix4x4.Identity);
            AddPart(Luggage, Matrix4x4.CreateTranslation(0, _worn.ContainsKey(Roofrack) ? 0 : RoofLoad.HeightWithoutRack, 0));
            if (_worn.ContainsKey(Flag)) Add(_model.Model[CarModel.FlagNode], Matrix4x4.Identity);
            if (_worn.ContainsKey(WindowSponsor) && CarExtras.WindscreenStrip(_model.Body) is { } strip)
                Add(strip.Get<MeshRenderer>()!.Mesh!, strip.Transform.LocalToWorld);
            foreach (var wheel in _model.Wheels) AddWheel(wheel);
            return _figure;
        }

        void AddWheel(CarModel.Wheel wheel)
        {
            // No camber item, or one of another class, means upright wheels. The sign of X turns
            // the two sides against each other: a lean of 5 is +5 degrees at X 0.8 and -5 at X
            // -0.8.
            var lean = (_worn.GetValueOrDefault(Camber) as SingleValueCustomizationItem)?.Value ?? 0;
            // The turn stands before the shift, so the wheel leans about its own hub and not about
            // the middle of the car.
            var hub = Matrix4x4.CreateRotationZ(MathF.Sign(wheel.X) * lean * Maths.Deg2Rad)
                * Matrix4x4.CreateTranslation(wheel.Hub with { X = MathF.CopySign(TrackOf(wheel), wheel.X) });
            Add(_model.Model[$"tyre_{wheel.Name}"], hub);
            Add(_model.Model[$"brake_{wheel.Name}"], hub);
            AddPart(Rim, _model.Model[$"wheel_{wheel.Name}.rim_point"].Local * hub);
        }

        /// <summary>
        /// A fender may carry points that set the wheels farther out. Without a fender, or without
        /// such a point, the wheel keeps its own X. AddWheel takes the sign from the wheel, so one
        /// point serves left and right.
        /// </summary>
        float TrackOf(CarModel.Wheel wheel) =>
            _worn.TryGetValue(Fender, out var fender)
            && _model.Part(Fender, fender.Key).Children.FirstOrDefault(point => point.Name.EndsWith(wheel.IsFront ? "front" : "rear", StringComparison.Ordinal))
                is { } point ? point.Position.X : wheel.X;

        void AddPart(CustomizationType slot, Matrix4x4 place)
        {
            if (!_worn.TryGetValue(slot, out var item)) return;

            var part = _model.Part(slot, item.Key);
            Add(part, place, slot);
            foreach (var marker in part.Children)
            {
                // From the inside out: the marker within the part, the part within its place. An
                // exhaust is added once for each marker, so a bumper with two of them gets two.
                var mount = marker.Local * part.Local * place;
                if (marker.Name.Contains(CarModel.ExhaustMarker)) AddPart(Exhaust, mount);
                if (marker.Name.Contains(CarModel.PlateMarker) && _model.Model.Find(CarModel.PlateNode) is { } plate) Add(plate, mount);
            }
        }

        void Add(ModelNode node, Matrix4x4 place, CustomizationType slot = None) => Add(node.Mesh!, node.Local * place, slot);

        /// <summary>
        /// The surfaces must stay in the order of the mesh's materials, because a vertex refers to
        /// them by number.
        /// </summary>
        void Add(Mesh mesh, Matrix4x4 place, CustomizationType slot = None) =>
            _figure.Add(mesh, place, [.. mesh.Materials.Select(material => SurfaceOf(material, mesh, slot))]);

        PictureSurface SurfaceOf(Material material, Mesh mesh, CustomizationType slot)
        {
            var values = new MaterialValues();
            values.CopyFrom(material);
            // False sorts before true, so the hood's paint comes last and covers the body's paint.
            // It is skipped for meshes outside the hood slot.
            foreach (var paint in _worn.Values.OfType<PaintCustomizationBase>().OrderBy(paint => paint.CustomizationType == HoodPaint))
            {
                if (paint.CustomizationType == HoodPaint && slot != Hood) continue;
                var coat = paint.GetCoat(weathered: false);
                if (material.Name == paint.Surface) coat.Cover(values, coat.Color);
                if (material.Name == paint.SecondSurface) coat.Cover(values, coat.SecondColor);
            }
            if (material.Name == CarSurfaces.Glass && _worn.GetValueOrDefault(WindowMaterial) is MaterialCustomizationBase glass)
            {
                // Glass follows the paints, and the body's colour follows the glass, so that the
                // tint isn't overwritten.
                values.CopyFrom(CarGlass.Of(glass.Key));
                if (glass.UseBodyPaint && _worn.GetValueOrDefault(BodyPaint) is PaintCustomizationBase body) values.SetColor(Material.BaseColor, body.Color);
            }
            // A material that isn't listed gets the default entry, whose rust is 0.
            var rust = CarSurfaces.Rusting.FirstOrDefault(each => each.Slot == material.Name).Rust * _picture.Neglect;
            return new(values, rust) { Print = PrintOn(material.Name, mesh) };
        }

        /// <summary>
        /// Tyres are told from other rubber by the mesh's name, and cloth is printed only while a
        /// flag is worn.
        /// </summary>
        PicturePrint? PrintOn(string surface, Mesh mesh) => surface switch
        {
            CarSurfaces.Paint or CarSurfaces.SecondPaint => Print(CustomizationType.Decal, CarPrints.OverTheCar(_model.Box)),
            CarSurfaces.Rubber when mesh.Name.StartsWith("tyre", StringComparison.Ordinal) => Print(TireSponsor, CarPrints.RoundTheHub(mesh.Bounds.Max.Y)),
            CarSurfaces.Plate => Print(CustomizationType.Plate, CarPrints.Across(mesh.Bounds)),
            CarSurfaces.Cloth when _worn.ContainsKey(Flag) => Print(Flag, CarPrints.OnCloth(mesh, CarSurfaces.Cloth)),
            CarExtras.StripSurface => Print(WindowSponsor, CarPrints.Across(mesh.Bounds)),
            _ => null,
        };

        /// <summary>
        /// No item in the slot means no print, and the surface keeps its plain colour.
        /// </summary>
        PicturePrint? Print(CustomizationType slot, (Vector2 Tiling, Vector2 Offset) place) =>
            _worn.TryGetValue(slot, out var item) ? new(CarPrints.Of(slot, _picture.Car, item.Key), place.Tiling, place.Offset) : null;
    }
}
