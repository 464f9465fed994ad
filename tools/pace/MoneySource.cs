namespace Hairpin.Pace;

public enum MoneySource { Driving, ShiftPay, Road, Races, Cargo, Offers, TimeAway, Rest }
