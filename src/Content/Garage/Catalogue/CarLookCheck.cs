namespace Hairpin.Content;

/// <summary>Finds the rows of CarLooks.csv and CarPaints.csv that no catalogue can be made of, and throws about the first.</summary>
static class CarLookCheck
{
    public static void Run(IReadOnlyList<CarLook> looks, IReadOnlyList<CarPaint> paints)
    {
        var cars = new HashSet<(CarType, CarVariantType)>();
        foreach (var look in looks)
        {
            RequireModel(look, look.CarType);
            if (!cars.Add((look.CarType, look.CarVariantType)))
                throw Sheet.Fault(look, nameof(look.CarVariantType), $"{look.CarType} has a row for {look.CarVariantType} already");
        }

        var keys = new HashSet<(CustomizationType, string)>();
        foreach (var paint in paints)
        {
            if (paint.Type is not (CustomizationType.BodyPaint or CustomizationType.WheelPaint or CustomizationType.WindowPaint))
                throw Sheet.Fault(paint, nameof(paint.Type), $"it must be BodyPaint, WheelPaint or WindowPaint");
            if (!keys.Add((paint.Type, paint.Key)))
                throw Sheet.Fault(paint, nameof(paint.Key), $"there is a {paint.Type} called \"{paint.Key}\" already");
            if (paint.Color == default) throw Sheet.Fault(paint, nameof(paint.Color), $"it needs a colour such as e8452c");
            if (paint.Type == CustomizationType.BodyPaint && paint.AdditiveColor is null)
                throw Sheet.Fault(paint, nameof(paint.AdditiveColor), $"body paint needs a second colour such as e8452c");
        }
    }

    public static void RequireModel(object row, CarType type)
    {
        if (!CarModel.Types.Contains(type)) throw Sheet.Fault(row, nameof(CarType), $"there is no model of {type} in content/models/cars");
    }
}
